/*
 * Parses the command line, starts the server on the given folder and port, and keeps it running
 * until the command is cancelled. The exit code is 0 after a stop and 1 after an expected failure.
 */
using System.CommandLine;
using Korvane.Server;

Option<string> dataDirectory = new("--data-dir") { Description = "The folder of the save file.", Required = true };
Option<int> port = new("--port") { Description = "The loopback port to listen on. Without it a free one is taken." };

RootCommand command = new("The Korvane game server.") { dataDirectory, port };
port.Validators.Add(result =>
{
    // The range of ushort is that of ports, so 70000 and "abc" both fail here.
    if (result.Tokens is [var token] && !ushort.TryParse(token.Value, out _))
        result.AddError("A port is a number from 0 to 65535.");
});
command.SetAction(async (arguments, stopping) =>
{
    try
    {
        await using var server = await GameServer.StartAsync(new()
        {
            DataDirectory = arguments.GetRequiredValue(dataDirectory),
            Port = arguments.GetValue(port),
            OnError = Console.Error.WriteLine,
        });
        Console.WriteLine($"Listening on {server.Url}");
        // Cancellation ends the wait without an exception, so control reaches the return and the
        // server is disposed on the way out.
        await Task.Delay(Timeout.Infinite, stopping).ConfigureAwait(ConfigureAwaitOptions.SuppressThrowing);
        return 0;
    }
    catch (Exception error) when (error is IOException or InvalidDataException or UnauthorizedAccessException)
    {
        Console.Error.WriteLine(error.Message);
        return 1;
    }
});
return await command.Parse(args).InvokeAsync();
