/*
 * Registers a road's view under the next shared id, then initialises it only when init is true.
 */
using Korvane.Meta.Views;

namespace Korvane.Services;

public sealed partial class ViewService
{
    public int CreateRoadView(
        RoadVisualSettings road, Vector3 position, Quaternion rotation, SceneObject parent, bool complete, bool init) =>
        Create(id => new RoadView(id, road, position, rotation, parent, complete), init);
}
