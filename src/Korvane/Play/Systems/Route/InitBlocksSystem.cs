/*
 * Creates an entity for each block of the map, inactive and alive, and builds its road view if its
 * visual settings have one.
 */
namespace Korvane.Play.Systems;

public sealed class InitBlocksSystem : IInitializeStep
{
    private readonly int _mapId = World.BattleData.MapId;

    public void Initialize()
    {
        foreach (var block in World.Maps.AllBlocksForMapId(_mapId) ?? [])
        {
            var entity = World.Game.CreateEntity();
            entity.ReplaceBlock(block.Id);
            entity.ReplaceBlockActive(false);
            // Only a starting value: BlocksAliveSystem works it out again from the enemies left.
            entity.isBlockAlive = true;

            if (ResourceManager.FindSettings<BlockVisualSettings>(block.Visual)?.Road is { } road)
            {
                ViewService.Instance.CreateRoadView(
                    road, block.RoadPosition, block.RoadRotation, World.Layout.BuildingsContainer, true, true);
            }
        }
    }
}
