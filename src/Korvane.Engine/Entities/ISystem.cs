namespace Korvane.Engine.Entities;

/// <summary>A member of a <see cref="SystemList"/>. It takes part in the passes whose interfaces it implements.</summary>
public interface ISystem;

public interface IInitializeStep : ISystem
{
    void Initialize();
}

public interface IExecuteStep : ISystem
{
    void Execute();
}

/// <summary>Runs at the end of a frame, after every system has executed.</summary>
public interface ICleanupStep : ISystem
{
    void Cleanup();
}

public interface ITearDownStep : ISystem
{
    void TearDown();
}

public interface IReactiveStep : IExecuteStep
{
    void Activate();

    void Deactivate();

    /// <summary>Forgets the entities gathered since the last run.</summary>
    void Clear();
}
