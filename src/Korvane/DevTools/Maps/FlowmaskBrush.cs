/*
 * Keeps a brush at a fixed offset in its anchor's local space while still accepting moves by hand.
 * On each update, a change in the anchor's position, rotation or scale puts the brush back at the
 * stored offset. After that, a changed pose version shows that the brush itself has moved, and the
 * offset is measured again. The strengths and the range reach the material only through OnValidate
 * or UpdateShaderProperties, so setting a property alone does not show.
 */
namespace Korvane.DevTools;

/// <summary>A stroke of the water's flow mask. Pinned to an anchor, it follows that and can still be moved by hand.</summary>
public sealed class FlowmaskBrush : Behaviour
{
    public static readonly int RPower = Shader.PropertyId("_RPower");
    public static readonly int GPower = Shader.PropertyId("_GPower");
    public static readonly int GRange = Shader.PropertyId("_GRange");

    private SceneObject? _parent;
    private Renderer? _renderer;
    private Material? _material;
    private Material? _sharedMaterial;
    private Vector3 _localPosition;
    private Vector3 _anchorPosition;
    private Quaternion _anchorRotation;
    private Vector3 _anchorScale;
    private int _poseVersion;

    public SceneObject? AnchorTo { get; set; }

    public float Attenuation { get; set; } = 10;

    public float FoamAttenuation { get; set; } = 10;

    public float FoamRange { get; set; } = 1;

    /// <summary>For the editor to call once it has changed a value.</summary>
    public void OnValidate()
    {
        // Needed after AnchorTo is set too: otherwise the next update sees a changed anchor and
        // places the brush by an old offset.
        UpdateLocalPosition();
        UpdateAnchorData();
        UpdateShaderProperties();
    }

    public void UpdateShaderProperties()
    {
        _material?.SetFloat(RPower, Attenuation);
        _material?.SetFloat(GPower, FoamAttenuation);
        _material?.SetFloat(GRange, FoamRange);
    }

    public void UpdateAnchorData()
    {
        if (AnchorTo is { } anchor)
            (_anchorPosition, _anchorRotation, _anchorScale) = (anchor.Position, anchor.Rotation, anchor.WorldScale);
    }

    public bool IsAnchorChanged() => AnchorTo is { } anchor
        && (anchor.Position, anchor.Rotation, anchor.WorldScale) != (_anchorPosition, _anchorRotation, _anchorScale);

    protected override void OnCreated()
    {
        _parent = Owner.Parent;
        _renderer = Owner.Find<Renderer>();
        // Remembered before Material is asked for, so that OnDestroyed can give the renderer back
        // what it had at creation.
        _sharedMaterial = _renderer?.SharedMaterial;
        _material = _renderer?.Material;
        OnValidate();
    }

    protected override void OnUpdate(float dt)
    {
        if (AnchorTo is not { } anchor)
            return;

        if (IsAnchorChanged())
        {
            Owner.Position = anchor.ToWorld(_localPosition);
            UpdateAnchorData();
        }

        if (Owner.PoseVersion != _poseVersion)
            UpdateLocalPosition();
    }

    /// <summary>
    /// Undoes a change of parent: the brush returns to the parent it had at creation without moving
    /// in the world.
    /// </summary>
    protected override void OnParentChanged() => Owner.SetParent(_parent, keepWorldPlace: true);

    protected override void OnDestroyed() => _renderer?.SharedMaterial = _sharedMaterial;

    private void UpdateLocalPosition()
    {
        if (AnchorTo is { } anchor)
        {
            _localPosition = anchor.ToLocal(Owner.Position);
            _poseVersion = Owner.PoseVersion;
        }
    }
}
