namespace Korvane.Play.Systems;

/// <summary>The views of units write nothing; what they ask for takes effect here, at one fixed point of the frame.</summary>
public sealed class CommandSystem : IExecuteStep
{
    public void Execute()
    {
        while (CommandService.Instance.GetNextCommand() is { } command)
            command.Execute();
    }
}
