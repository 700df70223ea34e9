using System.Runtime.CompilerServices;
using Korvane.Play;
using Korvane.Play.Battles;
using Korvane.Play.Hud;
using Korvane.Play.Model;
using Korvane.Play.Systems;

namespace Korvane.Testing;

// Flying raids.
public sealed partial class TestGame
{
    private const float LongestRaid = 300;
    private const int MostSearches = 50;

    public Pilot Pilot { get; set; } = new();

    public BattleHudView BattleHud => World.Hud;

    /// <summary>Null before the first flight, between two flights and after the battle's end.</summary>
    public GameEntity? Helicopter => World.Helicopter;

    /// <summary>The towers, buildings and dwellings that still stand.</summary>
    public List<GameEntity> Enemies => [.. World.Group(GameMatcher.Enemy)];

    /// <summary>Null until the server has judged the raid.</summary>
    public BattleResultParameters? RaidResult => BattlesService.Instance.CurrentBattle?.BattleResultParameters;

    /// <summary>Starts a raid from the base without its windows, searching until an opponent is on the wanted map.</summary>
    /// <param name="helicopterType">Such as "kestrel"; the account must own one.</param>
    public void StartRaid(string helicopterType = "kestrel", int difficulty = 0, int? mapId = null)
    {
        BattlesService.Instance.Begin(FindRaid(helicopterType, difficulty, mapId));
        WaitForBattle();
    }

    /// <summary>The raid on the opponent that a search has found, not yet begun.</summary>
    public PlayBattle FindRaid(string helicopterType = "kestrel", int difficulty = 0, int? mapId = null)
    {
        var id = PlayerStateService.Instance.UserHelicoptersService.Helicopters.Values
            .First(helicopter => helicopter.Type == helicopterType).Id;

        // No search would find the island of the raid before.
        if (mapId is not null)
            EditAccount(player => player.Account.RaidedMapId = null);

        for (var search = 0; search < MostSearches; search++)
        {
            NetworkService.Instance.Matchmaking(id, difficulty, null);
            WaitForAnswers();
            if (OnServer.Account.Match is { Opponent: var opponent, Base.MapId: var found } && (mapId ?? found) == found)
                return new(opponent.Id, opponent.Defence, id, exchange: false, difficulty, new Dictionary<string, int>(), null);
        }

        throw new PlayException($"No opponent was found on map {mapId}.");
    }

    /// <summary>Waits until the battle is on the screen with a helicopter in the air.</summary>
    public void WaitForBattle() =>
        WaitUntil(() =>
            GameApplication.Instance.CurrentScene is PlayScene && Helicopter is { isHelicopterActive: true } && !IsLoading);

    /// <summary>Lets the <see cref="Pilot"/> fight until a condition holds. Its hands stay where they are.</summary>
    public void FlyUntil(
        Func<bool> condition, float seconds = LongestRaid, [CallerArgumentExpression(nameof(condition))] string what = "") =>
        WaitUntil(
            () =>
            {
                if (condition())
                    return true;

                Pilot.Act();
                return false;
            },
            seconds,
            what);

    public void Fly(float seconds)
    {
        var end = Frame.Time + seconds;
        FlyUntil(() => Frame.Time >= end, seconds + 1);
    }

    /// <summary>Takes a share of the unit's full structure, past its resists.</summary>
    public void Hurt(GameEntity unit, float share)
    {
        World.RequestDamage(unit.entityId.Id, unit.structureMaximum.Value.Maximum * share, ResistType.none)
            .isDamageDirection = true;
        Step(2);
    }

    /// <summary>Fights until a window opens: the result, the choice of the next helicopter, or one of the tutorial's.</summary>
    public void FlySortie()
    {
        FlyUntil(() => Window is not null);
        Pilot.LetGo();
    }
}
