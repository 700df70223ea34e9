using Korvane.Engine.Rendering;

namespace Korvane.Engine.Ui;

/// <summary>Icons that are rendered from models; see <see cref="ModelPicture"/>. Make each one once and keep it.</summary>
public static class ModelSprite
{
    public static Sprite Of(Func<SceneObject> model, int width = 256, int height = 256, float yaw = 140, float pitch = 24) =>
        new(new ModelPicture(model, width, height) { Yaw = yaw, Pitch = pitch });
}
