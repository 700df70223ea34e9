namespace Korvane.Engine.Rendering;

/// <summary>Puts meshes into a template's tree. Build a mesh once and share it between all the objects that show it.</summary>
public static class MeshObjects
{
    extension(Mesh mesh)
    {
        public SceneObject ToObject(string name = "", Material? material = null) =>
            new SceneObject(name).With(new MeshRenderer(mesh, material));

        /// <summary>For what never moves; see <see cref="MeshRenderer.IsStatic"/>.</summary>
        public SceneObject ToScenery(string name = "", Material? material = null) =>
            new SceneObject(name).With(new MeshRenderer(mesh, material) { IsStatic = true });
    }
}
