namespace Korvane.Services;

public interface ICommand
{
    void Execute();
}

/// <summary>Carries changes from the battle's views to its simulation, which executes them newest first.</summary>
public sealed class CommandService : Service<CommandService>
{
    private readonly Stack<ICommand> _commands = [];

    public int CommandCount => _commands.Count;

    public void Add(ICommand command) => _commands.Push(command);

    public ICommand? GetNextCommand() => _commands.TryPop(out var command) ? command : null;
}
