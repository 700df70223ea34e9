/*
 * Holds the scene objects that the views of the base hang on, with no logic of its own;
 * BuildingView, for one, puts its pooled models under BuildingsContainer. Each reference is
 * required when the object is created.
 */
namespace Korvane.Meta.Views;

public sealed class MetaLayout : Behaviour
{
    public required MetaCameraSettings CameraSettings { get; init; }

    public required SceneObject TerrainContainer { get; init; }
    public required SceneObject BlocksContainer { get; init; }
    public required SceneObject SlotsContainer { get; init; }
    public required SceneObject TowersContainer { get; init; }
    public required SceneObject BuildingsContainer { get; init; }
    public required SceneObject DwellingsContainer { get; init; }

    public required CameraLayout CameraLayout { get; init; }
    public required RenderObjectLayout ObjectRender { get; init; }
    public required SceneObject Music { get; init; }
}
