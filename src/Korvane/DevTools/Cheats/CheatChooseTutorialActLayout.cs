/*
 * Lists the tutorial acts strictly between None and Finish, so that the dropdown's position, to
 * which CheatWindow adds 1, stands for the act chosen.
 */
namespace Korvane.DevTools;

public sealed class CheatChooseTutorialActLayout : Behaviour
{
    public required Button SendButton { get; init; }
    public required Dropdown ActDropdown { get; init; }

    /// <summary>Counted from 0, so one less than the act's number.</summary>
    public int Act => ActDropdown.Value;

    protected override void OnStart() => ActDropdown.Options =
    [
        .. Enum.GetValues<TutorialAct>().Where(act => act is > TutorialAct.None and < TutorialAct.Finish).Select(act => $"{act}"),
    ];
}
