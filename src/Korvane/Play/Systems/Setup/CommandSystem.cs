namespace Korvane.Play.Systems;

/// <summary>Views never write the world; what they ask for takes effect here, at one fixed point of the frame.</summary>
public sealed class CommandSystem : IExecuteStep
{
    public void Execute()
    {
        while (CommandService.Instance.GetNextCommand() is { } command)
            command.Execute();
    }
}
