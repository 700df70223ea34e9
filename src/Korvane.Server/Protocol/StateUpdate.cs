using System.Text.Json.Nodes;

namespace Korvane.Server.Protocol;

/// <summary>Works out the "player_state" of an answer by comparing the state with the one the client was told last.</summary>
internal static class StateUpdate
{
    private const string League = "league_info";

    /// <summary>In what was told: by section, the ids that have been removed since the client started.</summary>
    private const string Removed = "removed";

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

        /// <summary>A collection under "current", whose entries are marked when a showing is sent for the first time.</summary>
        Offers,
    }

    public static JsonObject Between(JsonObject told, JsonObject state, Envelope envelope)
    {
        var full = envelope != Envelope.Changes;

        // A full state repeats the removals, because the answer that named one may have been lost.
        var removed = envelope == Envelope.FullState ? told[Removed] : null;
        JsonObject update = [];
        foreach (var (key, value) in WithLeague(state, told))
        {
            if (full || !JsonNode.DeepEquals(told[key], value))
            {
                update[key] = Sections.TryGetValue(key, out var section)
                    ? section.Update(told[key], value, full, removed?[key])
                    : value?.DeepClone();
            }
        }

        return update;
    }

    /// <summary>What the client has been told once the update is sent.</summary>
    public static JsonObject Told(JsonObject told, JsonObject state, Envelope envelope)
    {
        var startsAfresh = envelope == Envelope.Everything;
        JsonObject after = [], removed = [];
        foreach (var (key, value) in WithLeague(state, told))
        {
            after[key] = value?.DeepClone();
            if (!startsAfresh && Sections.GetValueOrDefault(key)?.Gone(told[key], value, told[Removed]?[key]) is [_, ..] gone)
                removed[key] = gone;
        }

        after[Removed] = removed;
        return after;
    }

    // The client keeps its league through a restart, so a reset account has to take it away in so many words.
    private static IEnumerable<KeyValuePair<string, JsonNode?>> WithLeague(JsonObject state, JsonObject told) =>
        told.ContainsKey(League) && !state.ContainsKey(League)
            ? state.Append(new(League, new JsonObject { ["league_config_id"] = "" }))
            : state;

    private sealed record Section(string IdKey, Shape Shape)
    {
        /// <summary>The ids that the state lacks, of those told and those removed earlier.</summary>
        public JsonArray Gone(JsonNode? told, JsonNode? state, JsonNode? removed) =>
        [
            .. Entries(told).Select(entry => entry[IdKey]).Concat(removed?.AsArray() ?? [])
                .ExceptBy(Entries(state).Select(IdOf), id => $"{id}")
                .Select(id => id?.DeepClone()),
        ];

        public JsonNode Update(JsonNode? told, JsonNode? state, bool full, JsonNode? removed)
        {
            var known = Entries(told).ToDictionary(IdOf);
            JsonArray upset = [];
            foreach (var entry in Entries(state))
            {
                var before = known.GetValueOrDefault(IdOf(entry));
                if (full || !JsonNode.DeepEquals(before, entry))
                {
                    var copy = entry.DeepClone();
                    if (Shape == Shape.Offers && !JsonNode.DeepEquals(before?["created_at"], entry["created_at"]))
                        copy["new"] = true;
                    upset.Add(copy);
                }
            }

            if (Shape == Shape.List)
                return upset;

            var collection = new JsonObject { ["remove"] = Gone(told, state, removed), ["upset"] = upset };
            return Shape == Shape.Offers ? new JsonObject { ["current"] = collection } : collection;
        }

        private static IEnumerable<JsonObject> Entries(JsonNode? section) => section?.AsArray().OfType<JsonObject>() ?? [];

        private string IdOf(JsonObject entry) => $"{entry[IdKey]}";
    }
}
