using Korvane.Meta.Windows.Hud;

namespace Korvane.Meta.Views;

/// <summary>The base, as its own objects and the windows see it.</summary>
public interface IMetaView
{
    MetaLayout MetaLayout { get; }

    CameraView CameraView { get; }

    Dictionary<int, BlockView> BlockViews { get; }

    Dictionary<int, SlotView> SlotViews { get; }

    Dictionary<int, TowerView> TowerViews { get; }

    Dictionary<int, BuildingView> BuildingViews { get; }

    Dictionary<int, GeneratorView> GenerationViews { get; }

    List<DwellingView> DwellingViews { get; }

    Dictionary<ITiming, TimingView> TimingViews { get; }

    MetaHudLayout GetHudLayout();

    /// <summary>The timer of a block or a slot. Whatever stands on a slot uses the slot's.</summary>
    TimingView? GetTimingView(ITiming timing);

    /// <summary>Opens the HUD's choice of towers for a slot.</summary>
    void SetTowerModel(SlotView slotView);

    void HideTowerMode();

    /// <summary>Lets the camera glide to a point.</summary>
    void SetCameraPosition(Vector3 position);

    void OnLoadingComplete();
}

/// <summary>A tap on an object of the base, either in the world or on the bubble over it.</summary>
public delegate void ObjectClick(int id, bool isBubbleClick);
