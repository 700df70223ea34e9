/*
 * Class with no members, left open to subclassing.
 */
namespace Korvane.Meta.Windows.Rewards;

public class RewardView;
