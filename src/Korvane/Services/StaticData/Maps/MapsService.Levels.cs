/*
 * Builds the map tables from the packaged level files. The routing file lists the level names; the
 * sections of each level are filed under its map id, while blocks, slots and ways go into tables
 * that span all maps. Waypoints are only raw material: they are chained from each start point into
 * a way whose distances are worked out in advance. A file that is not JSON is logged and its level
 * skipped.
 */
using System.Text.Json;

namespace Korvane.Services.StaticData;

public sealed partial class MapsService
{
    /// <summary>Rebuilds every map from the packaged files. The requirement sections must be posted afterwards.</summary>
    public void OnMapsDataInit() =>
        Build(ResourceManager.GetStreamingAssetsRoutingData(), ResourceManager.GetStreamingAssetsFileData);

    /// <summary>
    /// A null routing text yields no levels, and a null from readFile skips that level; neither is
    /// logged here.
    /// </summary>
    internal void Build(string? routingText, Func<string, string?> readFile)
    {
        // Store keeps the first value of an id, so without this a rebuild would keep the old data
        // and report the new as repeated.
        CleanupMapData();
        var routing = ParseObject(routingText, ResourceManager.StreamingAssetsFileRouting);
        foreach (var name in routing.Member("Levels").PlainValues<string>())
        {
            var path = $"Levels/{name}";
            var file = ParseObject(readFile(path), path);
            if (file.Member("level") is JsonObject level && file.TryGetValue("id", out int mapId))
                AddLevel(mapId, level, path);
        }
    }

    /// <summary>Appends the waypoint and all that follow it, up to a finish point, a loose end or a repetition.</summary>
    public static void GetWayPoint(
        SortedList<int, WayPointParameters> table,
        WayPointParameters waypoint,
        List<PreCalculateWayPointParameters> points,
        ref float fullDistance,
        Vector3 lastDirection)
    {
        // Stops a loop, which would otherwise recurse without end. With 1 leading to 2 and 2 back
        // to 1, the list keeps 1 and 2, and the distance already includes the stretch back to 1. A
        // finish point needs no check, since nothing is followed after it.
        if (!waypoint.FinishPoint && points.Exists(point => point.Id == waypoint.Id))
        {
            Log.Error($"Way have cicle {waypoint.Id}");
            return;
        }

        // A next id missing from the table gives null, just as a finish point does: the segment is
        // then zero and the point keeps the direction in which it was reached.
        var next = waypoint.FinishPoint ? null : table.GetValueOrDefault(waypoint.NextPointId);
        var segment = next is null ? Vector3.Zero : next.Position - waypoint.Position;
        var direction = next is null ? lastDirection : segment.Normalized;
        // Each point records the distance before it, so it must be added before the total grows.
        // Points at 0, 3 and 7 on one axis get distances 0, 3 and 7 and lengths 3, 4 and 0, and
        // the total is 7.
        points.Add(PreCalculateWayPointParameters.Create(waypoint, fullDistance, segment.Length(), direction));
        fullDistance += segment.Length();
        if (next is not null)
            GetWayPoint(table, next, points, ref fullDistance, direction);
    }

    private static JsonObject? ParseObject(string? text, string path)
    {
        try
        {
            // JSON whose root is not an object gives null through the cast, without a log entry.
            return text is null ? null : JsonNode.Parse(text) as JsonObject;
        }
        catch (JsonException exception)
        {
            Log.Error($"MapsService: {path} is not JSON: {exception.Message}");
            return null;
        }
    }

    /// <summary>Files a value unless it is absent. Of two with one id the first is kept, and the second reported.</summary>
    private static bool Store<T>(SortedList<int, T> table, int id, T? value, string path)
        where T : class
    {
        if (value is null)
            return false;

        // Callers rely on the result to pass over what was refused: true means that this very
        // value is now in the table.
        var added = table.TryAdd(id, value);
        if (!added)
            Log.Error($"MapsService: {path} repeats the id {id} ({typeof(T).Name})");

        return added;
    }

    private void AddLevel(int mapId, JsonObject level, string path)
    {
        Store(_mapsScene, mapId, level.GetValue<string>("level_scene"), path);
        Store(_playersParams, mapId, level.Record("player_settings", PlayerParameters.Parse), path);
        Store(_camerasParams, mapId, level.Record("camera_settings", CameraParameters.Parse), path);
        AddWays(level.Records("waypoints", WayPointParameters.Parse), path);
        // Without the array no lists are filed, and the lookups give null for the map; an empty
        // array files empty lists.
        if (level.Member("blocks") is JsonArray blocks)
            AddBlocks(mapId, blocks, path);

        Store(_cameraTargetsForMapId, mapId, List("camera_targets", CameraTargetParameters.Parse), path);
        Store(_dwellingsForMapId, mapId, List("dwellings", DwellingParameters.Parse), path);
        var rig = level.Record("virtual_camera_settings", VirtualCameraSettingsParameters.Parse);
        Store(_virtualCamerasForMapId, mapId, rig, path);

        List<T>? List<T>(string key, Func<JsonObject, T> parse) => level.ArrayRecord(key, array => array.Records(parse).ToList());
    }

    private void AddWays(IEnumerable<WayPointParameters> waypoints, string path)
    {
        // Local to one level, so waypoint ids need to be unique only within their file.
        var table = new SortedList<int, WayPointParameters>();
        var starts = new List<WayPointParameters>();
        foreach (var waypoint in waypoints)
        {
            if (Store(table, waypoint.Id, waypoint, path) && waypoint.StartPoint)
                starts.Add(waypoint);
        }

        // Runs once the table is complete, since a start may lead to points listed after it.
        foreach (var start in starts)
        {
            var points = new List<PreCalculateWayPointParameters>();
            var fullDistance = 0f;
            GetWayPoint(table, start, points, ref fullDistance, Vector3.Zero);
            // Filed by the block of the start point, so of two starts in one block only the first
            // listed keeps its way.
            Store(_wayForBlockId, start.BlockId, PreCalculateWayParameters.Create(start.BlockId, fullDistance, points), path);
        }
    }

    private void AddBlocks(int mapId, JsonArray array, string path)
    {
        var blocks = new List<BlockParameters>();
        var slots = new List<SlotParameters>();
        foreach (var json in array.OfType<JsonObject>())
        {
            var block = BlockParameters.Parse(json);
            // The table spans all maps, so an id used by an earlier level is refused too, and the
            // slots of a refused block are passed over with it.
            if (!Store(_blocksParamsForBlockKey, block.Id, block, path))
                continue;

            blocks.Add(block);
            foreach (var slot in json.Records("slots", slot => SlotParameters.Parse(slot, block.Id)))
            {
                if (Store(_slotsParamsSlotKey, slot.Id, slot, path))
                    slots.Add(slot);
            }
        }

        Store(_blocksForMapId, mapId, [.. blocks.OrderBy(block => block.Id)], path);
        Store(_slotsForMapId, mapId, [.. slots.OrderBy(slot => slot.Id)], path);
    }
}
