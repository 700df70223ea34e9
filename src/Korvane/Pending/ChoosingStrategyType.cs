/*
 * Ways to choose among several candidates; an unset value reads as All.
 */
namespace Korvane.Play.Effects;

public enum ChoosingStrategyType
{
    All,
    OneByOne,
    Random,
}
