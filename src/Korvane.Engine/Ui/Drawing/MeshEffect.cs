namespace Korvane.Engine.Ui;

/// <summary>Reworks the triangles of the graphic on its object, each time that is drawn.</summary>
public abstract class MeshEffect : UiBehaviour
{
    protected internal abstract void Modify(GraphicMesh mesh);
}
