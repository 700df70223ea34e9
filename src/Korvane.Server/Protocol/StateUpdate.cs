using System.Text.Json.Nodes;

namespace Korvane.Server.Protocol;

/// <summary>Works out the "player_state" of an answer by comparing the state with the one the client was told last.</summary>
internal static class StateUpdate
{
    private const string League = "league_info";

    private static readonly Dictionary<string, Section> Sections = new()
    {
        ["items"] = new("item_id", Shape.List),
        ["gifts"] = new("id", Shape.List),
        ["blocks"] = new("block_id", Shape.List),
        ["slots"] = new("slot_id", Shape.List),
        ["special_offers"] = new("id", Shape.Offers),
        ["helicopters"] = new("helicopter_id", Shape.Collection),
        ["towers"] = new("id", Shape.Collection),
        ["buildings"] = new("id", Shape.Collection),
        ["generators"] = new("generator_id", Shape.Collection),
        ["collectable_rewards"] = new("collectableRewardId", Shape.Collection),
        ["consumable_slots"] = new("slot_id", Shape.Collection),
    };

    private enum Shape
    {
        /// <summary>An array of the changed entries.</summary>
        List,

        /// <summary>The ids to "remove" and the entries to "upset".</summary>
        Collection,

        /// <summary>A collection under "current", whose entries are marked when they are sent for the first time.</summary>
        Offers,
    }

    /// <param name="full">Whether to send the unchanged parts too.</param>
    public static JsonObject Between(JsonObject told, JsonObject state, bool full)
    {
        JsonObject update = [];
        foreach (var (key, value) in state)
        {
            if (full || !JsonNode.DeepEquals(told[key], value))
            {
                update[key] = Sections.TryGetValue(key, out var section)
                    ? section.Update(told[key], value, full)
                    : value?.DeepClone();
            }
        }

        // The client keeps its league through a restart, so a reset account has to take it away in so many words.
        if (told.ContainsKey(League) && !state.ContainsKey(League))
            update[League] = new JsonObject { ["league_config_id"] = "" };
        return update;
    }

    private sealed record Section(string IdKey, Shape Shape)
    {
        public JsonNode Update(JsonNode? told, JsonNode? state, bool full)
        {
            var gone = Entries(told).ToDictionary(IdOf);
            JsonArray upset = [];
            foreach (var entry in Entries(state))
            {
                var changed = !gone.Remove(IdOf(entry), out var earlier) || !JsonNode.DeepEquals(earlier, entry);
                if (changed || full)
                {
                    var copy = entry.DeepClone();
                    if (changed && Shape == Shape.Offers)
                        copy["new"] = true;
                    upset.Add(copy);
                }
            }
            if (Shape == Shape.List)
                return upset;

            var collection = new JsonObject
            {
                ["remove"] = new JsonArray([.. gone.Values.Select(entry => entry[IdKey]?.DeepClone())]),
                ["upset"] = upset,
            };
            return Shape == Shape.Offers ? new JsonObject { ["current"] = collection } : collection;
        }

        private static IEnumerable<JsonObject> Entries(JsonNode? section) => section?.AsArray().OfType<JsonObject>() ?? [];

        private string IdOf(JsonObject entry) => $"{entry[IdKey]}";
    }
}
