/*
 * Component type of the stage on which TowerPreview shows a tower model.
 */
namespace Korvane.Meta.Views;

public sealed class RenderObjectLayout : Behaviour;
