/*
 * Reads the command line, finds the legs by reflection, and plays them one after another in a
 * single shared window. A leg reports its own flaws and returns false for them, so a failure does
 * not stop the next leg. The exit code is 0 when the chosen legs pass, otherwise 1.
 */
using System.CommandLine;
using Korvane.Platform;
using Korvane.Tour;

Option<string> folder = new("--out") { Description = "The folder for the pictures.", Required = true };
Option<string> size = new("--size") { Description = "The size of the window.", DefaultValueFactory = _ => "1280x720" };
Option<string[]> only = new("--only") { Description = "Play only these legs.", AllowMultipleArgumentsPerToken = true };
Option<bool> fullQuality = new("--full-quality") { Description = "Draw as on a graphics card, with multisampling." };

var command = new RootCommand("Plays the game in a real window and saves a picture of every screen.")
{
    folder, size, only, fullQuality,
};
command.SetAction(arguments =>
{
    var sides = Array.ConvertAll(arguments.GetRequiredValue(size).Split('x'), int.Parse);
    var chosen = arguments.GetValue(only) ?? [];
    // A new leg needs no registration, just a concrete subclass with a parameterless constructor.
    // LeaguesLeg is named Leagues, so "--only leagues" picks it whatever the case.
    var legs = typeof(Leg).Assembly.GetTypes()
        .Where(type => type.IsSubclassOf(typeof(Leg)) && !type.IsAbstract)
        .Select(type => (Leg)Activator.CreateInstance(type)!)
        .Where(leg => chosen.Length == 0 || chosen.Contains(leg.Name, StringComparer.OrdinalIgnoreCase))
        .OrderBy(leg => leg.Name)
        .ToList();

    using var window = DesktopWindow.Open("Korvane tour", (sides[0], sides[1]), arguments.GetValue(fullQuality));
    window.WaitsForDisplay = false;
    var pictures = Directory.CreateDirectory(arguments.GetRequiredValue(folder)).FullName;
    // Counting is what plays the legs, in order of name.
    var failed = legs.Count(leg => !leg.Run(window, pictures));
    Console.WriteLine($"tour: {legs.Count - failed} passed, {failed} failed");
    // An empty selection, such as a misspelled --only, also counts as failure.
    return failed == 0 && legs.Count > 0 ? 0 : 1;
});
return command.Parse(args).Invoke();
