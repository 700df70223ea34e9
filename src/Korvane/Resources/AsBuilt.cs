/*
 * Records the state of a scene tree when constructed and writes it back on Restore. It must be
 * constructed before anyone changes the instance, because whatever it finds then counts as the
 * state to return to. It remembers objects by reference, so Restore reaches those present at that
 * moment and leaves parts added later alone.
 */
namespace Korvane.Resources;

/// <summary>
/// How a template left an instance, to be put back before each new user gets it: which parts show, which controls work,
/// every tint, fade, gauge and scroll, and where a model's parts point. Texts and pictures are for the user to fill in.
/// </summary>
public sealed class AsBuilt
{
    private readonly SceneObject _root;
    private readonly Vector3 _scale;
    private readonly (SceneObject Part, bool Active, Quaternion Rotation)[] _parts;
    private readonly (PointerTarget Target, bool Enabled)[] _targets;
    private readonly (Control Control, bool Interactable)[] _controls;
    private readonly (HierarchyToggle Toggle, bool IsOn)[] _toggles;
    private readonly (UiGroup Group, float Alpha, bool Interactable)[] _groups;
    private readonly (Graphic Graphic, Color Color)[] _graphics;
    private readonly (Slider Slider, float Value)[] _sliders;
    private readonly (UiObject Content, Vector2 Position)[] _lists;

    public AsBuilt(SceneObject root)
    {
        _root = root;
        _scale = root.LocalScale;
        // The first of the tree, the root, is skipped: Restore gives back its scale, while whether
        // it is active is left to the caller. For the other parts position and scale are not
        // recorded.
        _parts = [.. root.Tree().Skip(1).Select(part => (part, part.Active, part.LocalRotation))];
        _targets = [.. root.FindAllInChildren<PointerTarget>().Select(target => (target, target.Enabled))];
        _controls = [.. root.FindAllInChildren<Control>().Select(control => (control, control.Interactable))];
        _toggles = [.. root.FindAllInChildren<HierarchyToggle>().Select(toggle => (toggle, toggle.IsOn))];
        _groups = [.. root.FindAllInChildren<UiGroup>().Select(group => (group, group.Alpha, group.Interactable))];
        _graphics = [.. root.FindAllInChildren<Graphic>().Select(graphic => (graphic, graphic.Color))];
        _sliders = [.. root.FindAllInChildren<Slider>().Select(slider => (slider, slider.Value))];
        // How far a list is scrolled lies in the position of its content, so that is what is kept.
        _lists = [.. root.FindAllInChildren<ScrollView>().Select(list => (list.Content, list.Content.AnchoredPosition))];
    }

    /// <summary>
    /// Only reads the recorded arrays, so it can be repeated for each new use of the instance.
    /// </summary>
    public void Restore()
    {
        _root.LocalScale = _scale;
        foreach (var (part, active, rotation) in _parts)
        {
            part.Active = active;
            part.LocalRotation = rotation;
        }

        foreach (var (target, enabled) in _targets)
            target.Enabled = enabled;
        foreach (var (control, interactable) in _controls)
            control.Interactable = interactable;
        foreach (var (toggle, isOn) in _toggles)
            toggle.IsOn = isOn;
        foreach (var (group, alpha, interactable) in _groups)
        {
            group.Alpha = alpha;
            group.Interactable = interactable;
        }

        // Written after the controls and toggles, so that the recorded colour has the last word
        // should setting those change a tint.
        foreach (var (graphic, color) in _graphics)
            graphic.Color = color;
        foreach (var (slider, value) in _sliders)
            slider.Value = value;
        foreach (var (content, position) in _lists)
            content.AnchoredPosition = position;
    }
}
