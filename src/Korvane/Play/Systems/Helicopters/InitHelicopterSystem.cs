/*
 * Creates one entity for each helicopter that the player brings into the battle and marks the
 * selected one as current. A helicopter must be in the player's hangar and have a catalogue record
 * with shot parameters, otherwise it is logged and skipped.
 */
using Korvane.Play.Battles;
using Korvane.Play.Model;
using Korvane.Play.Views;

namespace Korvane.Play.Systems;

public sealed class InitHelicopterSystem : IInitializeStep
{
    private readonly Battles.PlayerParameters _player = World.BattleData.PlayerParameters;

    public void Initialize()
    {
        var hangar = PlayerStateService.Instance.UserHelicoptersService;
        var catalogue = World.Catalogues.HelicoptersService.Helicopters;
        // A repeated id would otherwise give two entities the same HelicopterId, which is used
        // below as a lookup key.
        foreach (var id in _player.Helicopters.Distinct())
        {
            if (!hangar.Helicopters.ContainsKey(id) || catalogue.GetValueOrDefault(id) is not { ShotParameters: not null } record)
            {
                Log.Error($"Helicopter with id = {id} not found");
                continue;
            }

            var entity = World.Game.CreateEntity();
            entity.isHelicopter = true;
            entity.isHelicopterCurrent = id == _player.SelectedHelicopterId;
            // The current helicopter cannot be selected again.
            entity.isHelicopterCanSelect = !entity.isHelicopterCurrent;
            entity.isHelicopterCanAttack = true;
            entity.ReplaceHelicopterId(id);
            entity.ReplaceHelicopterLevel(record.LevelingParameters?.Level ?? 0);
        }

        // Nothing is found here if the selected id is not in the player's list or was skipped
        // above.
        if (World.Game.GetEntityWithHelicopterId(_player.SelectedHelicopterId) is null)
            BattleErrors.Show($"The selected helicopter \"{_player.SelectedHelicopterId}\" cannot fly in this battle.");

        if (hangar.ExtraBonusAbilities.Count > 0)
            EffectService.Instance.AddExtraBonus();
    }
}
