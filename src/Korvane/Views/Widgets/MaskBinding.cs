/*
 * Connects an image's mesh and material to a mask. Prepare runs on the mesh and asks for a new
 * material when the image or the mask has changed; Write then puts the mask's texture and matrix
 * into that material. Each image needs an instance of its own, because the versions last seen are
 * stored here.
 */
namespace Korvane.Views;

/// <summary>What an image needs to be cut by a <see cref="VelMask"/>.</summary>
internal sealed class MaskBinding
{
    public const string DefaultShader = "ui";
    public const string MaskableKeyword = "MASKABLE";

    private static readonly int MaskPropertyId = Shader.PropertyId("_Mask");
    private static readonly int InvertMaskPropertyId = Shader.PropertyId("_InvertMask");
    private static readonly int LocalToMaskUvPropertyId = Shader.PropertyId("_localToMaskUv");

    private (int Pose, int Mask) _seenVersions = (-1, -1);

    public static void Write(Material material, SceneObject image, VelMask? mask, bool invert)
    {
        material.SetKeyword(MaskableKeyword, mask is not null);
        if (mask is null)
            return;

        material.SetTexture(MaskPropertyId, mask.MainTexture);
        material.SetFloat(InvertMaskPropertyId, invert ? 1 : 0);
        // Applied from left to right: the image's local space to world, then world to the mask's
        // UV. It therefore fits the local positions that Prepare stores in Uv2.
        material.SetMatrix(LocalToMaskUvPropertyId, image.LocalToWorld * mask.WorldToUvMatrix);
    }

    /// <summary>Hands the shader each vertex's local place, and dirties the material if image or mask has changed.</summary>
    public void Prepare(Graphic image, GraphicMesh mesh, VelMask? mask)
    {
        foreach (ref var vertex in mesh.Span)
            vertex.Uv2 = vertex.Position;
        if (mask is null)
            return;

        // Must come before Version is read, or a change to the mask could go unnoticed until the
        // next mesh.
        mask.Refresh();
        var versions = (image.Owner.PoseVersion, mask.Version);
        if (versions != _seenVersions)
            image.MarkMaterialDirty();
        _seenVersions = versions;
    }
}
