using Korvane.Desktop;
using Korvane.Meta;

namespace Korvane.Bench;

/// <summary>Launches of the game on a data folder that it has used before, in turns with the bare window.</summary>
internal sealed class StartTrial() : Trial(StartRatio)
{
    public new const string Role = "launch";

    private const int Launches = 5;

    private static readonly Goal StartRatio = new("start_ratio", 7.5);

    private static bool BaseTakesTaps =>
        GameApplication.Current is { CurrentScene: MetaScene { MetaView.CameraView.Layout: not null }, UiLayout: var ui }
        && !ui.LoaderScene.Owner.Active && !ui.BlockScreen.Active;

    /// <summary>Plays as the program does, and answers once the base has been drawn with nothing over it.</summary>
    public static int Launch(string folder)
    {
        var options = new HostOptions(folder) { ScreenSize = WindowSize.Current, StartInTutorial = false };
        return DesktopGame.Play(options, window =>
        {
            if (!BaseTakesTaps)
                return;

            Console.WriteLine("ready");
            window.Close();
        });
    }

    protected override Figure[] Measure()
    {
        // An X server starts afresh when its last client leaves, and the next launch would be charged with that.
        BareWindow.OpenDisplay();
        var folder = Directory.CreateTempSubdirectory("korvane-");
        Samples game = new(), floor = new();
        try
        {
            Child.Run(Role, folder.FullName);
            for (var i = 0; i < Launches; i++)
            {
                floor.Add(Child.Run(BareWindow.Role).Seconds);
                game.Add(Child.Run(Role, folder.FullName).Seconds);
            }
        }
        finally
        {
            folder.Delete(recursive: true);
        }

        return [new(StartRatio, game.Median / floor.Median, $"{game.Median:0.00} s / {floor.Median:0.000} s")];
    }
}
