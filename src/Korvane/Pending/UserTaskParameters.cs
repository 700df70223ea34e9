/*
 * Holds a task's id and progress, both freely settable, without checking the progress.
 */
namespace Korvane.Services.UserData;

public sealed class UserTaskParameters
{
    public string Id { get; set; } = "";

    public int CurrentProgress { get; set; }
}
