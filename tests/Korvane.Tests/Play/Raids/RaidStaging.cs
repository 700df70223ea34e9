using Korvane.Play.Battles;
using Korvane.Play.Model;
using Korvane.Play.Systems;
using Korvane.Play.Views;

namespace Korvane.Tests.Play;

/// <summary>Puts a running raid into the situation that a test is about.</summary>
internal static class RaidStaging
{
    /// <summary>
    /// A rich player's helicopter at the first stop of a raid on the atoll, not a shot fired. Every tower is a plain sentry:
    /// the server draws from the whole catalogue, so a new tower would change whom each test meets.
    /// </summary>
    public static TestGame OverTheFirstBlock(string helicopter = "kestrel", int difficulty = 1) =>
        TestGame.AtBase(player => player.MakeRich()).Prepared(game =>
        {
            var raid = game.FindRaid(helicopter, difficulty, mapId: 1);
            game.EditAccount(player =>
            {
                var match = player.Account.Match!;
                var sentries = match.Base.Towers.Select(tower => tower with { Id = "sentry_5" });
                player.Account.Match = match with { Base = match.Base with { Towers = [.. sentries] } };
            });
            BattlesService.Instance.Begin(raid);
            game.WaitForBattle();
            game.MoveCursorTo(game.Sky);
            game.WaitUntil(() => game.Flying.isHelicopterStop);
            game.Wait(1);
        });

    /// <summary>Too tough to fall within a test.</summary>
    public static GameEntity Hardened(this GameEntity unit)
    {
        unit.SetUpHealth(1_000_000, 0, 0, 0);
        return unit;
    }

    extension(TestGame game)
    {
        public GameEntity Flying => game.Helicopter ?? throw new PlayException("No helicopter is in the air.");

        public GameEntity NearestTower =>
            game.Enemies.Where(enemy => enemy is { isEnemyTower: true, isEnemyActivated: true })
                .OrderBy(tower => tower.DistanceSquaredTo(game.Flying.positionCurrent.Value))
                .First();

        public Vector2 Cursor => game.BattleHud.AimView.GetPosition();

        public Vector2 Sky => Screen.Size * new Vector2(0.5f, 0.97f);

        public Vector2 CentreOf(GameEntity enemy) => game.ScreenPointOf(enemy.View<EnemyView>()!.GetCenterAim());

        /// <summary>One drag from the left of the screen, which ends with the button released.</summary>
        public void MoveCursorTo(Vector2 point)
        {
            game.WaitUntil(() => game.BattleHud.Layout.Aim.Owner.Active);
            var grip = Screen.Size * new Vector2(0.3f, 0.4f);
            game.Drag(grip, grip + point - game.Cursor, frames: 1);
        }

        /// <summary>Flies up to a building without the help of abilities, and leaves no other.</summary>
        public GameEntity FlyToTheLastBuilding()
        {
            game.Pilot.UsesAbilities = false;
            game.FlyUntil(() => game.Flying.isHelicopterStop && game.Enemies.Exists(IsWithinReach));
            game.Pilot.LetGo();
            var last = game.Enemies.Find(IsWithinReach)!;
            game.Enemies.FindAll(enemy => enemy.isEnemyBuilding && enemy != last).ForEach(other => other.isDeath = true);
            game.Step();
            return last;

            static bool IsWithinReach(GameEntity enemy) => enemy is { isEnemyBuilding: true, isEnemyActivated: true };
        }

        public void SetEnergy(int energy)
        {
            game.Flying.ReplaceHelicopterEnergyCurrent(energy);
            game.Flying.ReplaceHelicopterEnergyRecoveryTime(0);
            game.Step();
        }

        /// <summary>Replaces the buttons' abilities; passive ones are installed without a button.</summary>
        public void Equip(params string[] abilityIds) =>
            game.BattleHud.UpdateAbilities(
                HelicopterAbilities.InstallPerks(game.Flying, abilityIds),
                game.Flying,
                game.Flying.energyChangedNotifier.Notifier);

        public void Hold(Key key)
        {
            Input.PressKey(key);
            game.Step(2);
        }

        public void Lift(Key key)
        {
            Input.ReleaseKey(key);
            game.Step(3);
        }
    }
}
