namespace Korvane.Platform.Tests;

/// <summary>A test that works the mouse and the keys, which it must not do on somebody's desktop.</summary>
public sealed class XdotoolFactAttribute : FactAttribute
{
    public XdotoolFactAttribute()
    {
        var mustRun = Environment.GetEnvironmentVariable("KORVANE_SKIP_NOTHING") == "1";
        if (!mustRun && !(TestDisplay.IsInstalled("xdotool") && TestDisplay.IsInstalled("Xvfb")))
            Skip = "It needs xdotool and Xvfb.";
    }
}
