/*
 * Works out the figures behind a reward card's progress bar and writes them to the slider and its
 * text. UpdateValues turns the current item or helicopter into a start and an end, kept both as
 * counts and as fractions from 0 to 1. UpdateProgress then draws a count and UpdateProgressPercent
 * a fraction, while HasCollect reads the end values, so UpdateValues has to run first.
 */
namespace Korvane.Views;

// The bar under the card: where it starts, where it ends, and whether it ends full.
public sealed partial class RewardView
{
    private bool _hasProgress;
    private bool _hasProgressPercent;
    private int _count;
    private int _prevCount;
    private int _currentCount;
    private int _maxCount;
    private float _prevProgress;
    private float _currentProgress;

    /// <summary>
    /// True when the end of the bar is full by either measure, such as 5 of 5. Soft currency does
    /// not qualify unless a helicopter with upgrade parameters is set.
    /// </summary>
    private bool HasCollect => MayCollect && ((_maxCount > 0 && _currentCount >= _maxCount) || _currentProgress >= 1);

    private bool MayCollect =>
        _helicopter?.GetStaticData().UpgradingParameters is not null || _item is { Type: not StaticItems.CurrencySoft };

    // By type, because a helicopter's id changes with every level.
    private static bool IsOwned(HelicopterStaticParameters record) =>
        PlayerStateService.Instance.UserHelicoptersService.Helicopters.Values.Any(owned => owned.Type == record.Type);

    private void UpdateValues()
    {
        // Everything is reset because several cases below set only some of the values, or none,
        // and the previous reward's figures would remain.
        _prevCount = 0;
        _currentCount = 0;
        _maxCount = 0;
        _prevProgress = 0;
        _currentProgress = 0;
        _hasProgress = _itemType is ItemType.Stars or ItemType.HelicopterBlueprint or ItemType.HelicopterXp;
        _hasProgressPercent = _itemType is ItemType.GeneratorTickets;

        var held = _item?.Value ?? 0;
        switch (_itemType)
        {
            case ItemType.Item when _item is not null:
                var limit = _item.Type == StaticItems.Reputation
                    ? StaticDataService.Instance.TasksService.ChestCost
                    : _item.MaxValue;
                // The amount held already includes the reward, so the start is found by
                // subtraction: 12 held after gaining 5 runs from 7 to 12.
                SetCounts(held - _count, held, limit);
                break;
            case ItemType.GeneratorTickets:
                (_maxCount, _prevProgress, _currentProgress) = UserLeagueService.Instance.GetGeneratorTicketAmount();
                break;
            case ItemType.Stars:
                SetCounts(0, _count, LeaguesService.Instance.LeagueConfigParameters.RewardStarsForBattle);
                break;
            case ItemType.HelicopterBlueprint when HelicopterRecord is { } record:
                var cost = record.CostParameters?.GetMainCost()?.Cost ?? 0;
                // An owned helicopter needs no more blueprints, so its bar starts and ends full.
                if (IsOwned(record))
                    SetCounts(cost, cost, cost);
                else
                    SetCounts(held - _count, held, cost);
                break;
            case ItemType.HelicopterXp when _helicopter is not null:
                var needed = _helicopter.GetStaticData().UpgradingParameters?.Experience ?? 1;
                var experience = _helicopter.Parameters.Experience;
                // The end stops at what the level needs, but the start uses the unclamped figure.
                // With 130 experience, 50 of it new and 100 needed, the bar runs from 80 to 100.
                SetCounts(experience - _count, Math.Clamp(experience, 0, needed), needed);
                break;
        }
    }

    private void SetCounts(int before, int now, int max)
    {
        // Keeps the start from going negative when the reward exceeds the amount held: 3 held with
        // a count of 5 starts at 0.
        _prevCount = Math.Max(0, before);
        _currentCount = now;
        _maxCount = max;
        // With a maximum of 0 there is no range to measure against, and both fractions stay at the
        // 0 set by UpdateValues.
        if (max > 0)
            (_prevProgress, _currentProgress) = (Maths.InverseLerp(0, max, _prevCount), Maths.InverseLerp(0, max, now));
    }

    private void UpdateProgress(float value)
    {
        // A maximum of 0 draws a full bar and avoids the division.
        layout.ProgressSlider.Value = _maxCount > 0 ? value / _maxCount : 1;
        layout.ProgressValueText.Text = $"{UiUtils.GetValueString(Maths.RoundToInt(value))}/{UiUtils.GetValueString(_maxCount)}";
    }

    private void UpdateProgressPercent(float value)
    {
        layout.ProgressSlider.Value = value;
        // The bar takes the fraction as it is, while the text is cut to whole percent: 0.456 reads
        // 45%.
        layout.ProgressValueText.Text = $"{(int)Math.Clamp(value * 100, 0, 100)}%";
    }
}
