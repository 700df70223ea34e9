/*
 * Turns the command line into HostOptions and plays the game with them. Parsing runs the custom
 * parsers, which record errors instead of throwing; the first error ends the run through
 * DesktopGame.Refuse, and otherwise Invoke runs the action. Either way the result becomes the exit
 * code.
 */
using System.CommandLine;
using System.CommandLine.Parsing;
using Korvane.Desktop;
using Korvane.Platform;

StandardError.JoinTerminal();

// DoNotVerify yields the path even where the folder does not exist yet.
Option<string> dataDirectory = new("--data-dir")
{
    Description = "Where the save, the settings and the log are kept.",
    HelpName = "DIR",
    DefaultValueFactory = _ => Path.Combine(
        Environment.GetFolderPath(Environment.SpecialFolder.LocalApplicationData, Environment.SpecialFolderOption.DoNotVerify),
        "Korvane"),
};
Option<string?> server = new("--server")
{
    Description = "Play on this server instead of the built-in one.",
    HelpName = "URL",
    CustomParser = ParseServer,
};
// Nullable, so that leaving the option out gives null and not a size of 0 by 0.
Option<(int, int)?> size = new("--size")
{
    Description = "The size of the window. [default: 1280x720 times the display's scale]",
    HelpName = "WxH",
    CustomParser = ParseSize,
};

RootCommand command = new("Build a base, keep a hangar of helicopters and fly raids.") { dataDirectory, server, size };
command.SetAction(arguments => DesktopGame.Play(new(arguments.GetRequiredValue(dataDirectory))
{
    ServerUrl = arguments.GetValue(server),
    ScreenSize = arguments.GetValue(size),
}));

var parsed = command.Parse(args);
return parsed.Errors is [var error, ..] ? DesktopGame.Refuse($"{error.Message} See --help.") : parsed.Invoke();

static string? ParseServer(ArgumentResult result)
{
    var text = result.Tokens[0].Value;
    // The scheme is checked too, because "localhost:8080" counts as an absolute address with the
    // scheme "localhost".
    if (!Uri.TryCreate(text, UriKind.Absolute, out var url) || url.Scheme is not ("http" or "https"))
        result.AddError($"'{text}' is not an http or https address.");
    return text;
}

static (int, int)? ParseSize(ArgumentResult result)
{
    var text = result.Tokens[0].Value;
    // Exactly two parts must remain: "1280X720" passes, "1280x720x2" does not.
    if (text.Split('x', 'X') is [var first, var second] && Side(first) is { } width && Side(second) is { } height)
        return (width, height);

    result.AddError($"'{text}' is not a size such as 1280x720, with sides from 200 to 8192.");
    return null;

    static int? Side(string digits) => int.TryParse(digits, out var side) && side is >= 200 and <= 8192 ? side : null;
}
