using System.Diagnostics;
using System.Threading.Channels;

namespace Korvane.Balance;

// Inside the namespace, because a package has a root namespace of this name.
using Json = Server.Json;

/// <summary>
/// Child processes that fly sorties, since a process can hold only one game. Each reads a sortie from a line of its input
/// and writes the outcome as a line.
/// </summary>
internal sealed class Squadron : IDisposable
{
    public const string Role = "fly";

    private readonly Channel<Process> _idle = Channel.CreateUnbounded<Process>();
    private readonly List<Process> _children = [];
    private int _flown;

    public Squadron(int processes)
    {
        var program = Path.Combine(AppContext.BaseDirectory, typeof(Squadron).Assembly.GetName().Name ?? "");
        var start = new ProcessStartInfo(program, Role) { RedirectStandardInput = true, RedirectStandardOutput = true };
        while (_children.Count < processes)
        {
            _children.Add(Process.Start(start) ?? throw new InvalidOperationException($"{program} did not start."));
            _idle.Writer.TryWrite(_children[^1]);
        }
    }

    public int Flown => _flown;

    /// <summary>A child's whole life. It ends with its input, so it does not outlive its parent.</summary>
    public static int Serve()
    {
        while (Console.ReadLine() is { } line)
            Console.WriteLine(Json.Write(Json.Read<Sortie>(line).Fly()));
        return 0;
    }

    public async Task<Outcome> Fly(Sortie sortie)
    {
        var child = await _idle.Reader.ReadAsync();
        try
        {
            await child.StandardInput.WriteLineAsync(Json.Write(sortie));
            var answer = await child.StandardOutput.ReadLineAsync();
            Interlocked.Increment(ref _flown);
            return Json.Read<Outcome>(answer ?? throw new InvalidOperationException($"This failed: {Json.Write(sortie)}"));
        }
        finally
        {
            _idle.Writer.TryWrite(child);
        }
    }

    public Task<Outcome[]> FlyAll(IEnumerable<Sortie> sorties) => Task.WhenAll(sorties.Select(Fly));

    public void Dispose()
    {
        foreach (var child in _children)
        {
            child.StandardInput.Close();
            child.WaitForExit();
            child.Dispose();
        }
    }
}
