/*
 * Gives names to the icon pictures, so that templates need not spell out paths. Each property
 * passes its file name to Named, which puts the folder in front and asks Sprite.Svg for the
 * picture: Chest becomes "icons/chest". Nothing is stored here, so every read of a property goes
 * through Sprite.Svg again.
 */
namespace Korvane.Content.Interface;

/// <summary>The common pictures of content/pictures/icons.</summary>
public static class Icons
{
    public static Sprite Attack => Named("attack");
    public static Sprite Blueprint => Named("blueprint");
    public static Sprite Build => Named("build");
    public static Sprite Builder => Named("builder");
    public static Sprite Check => Named("check");
    public static Sprite Chest => Named("chest");
    public static Sprite Clock => Named("clock");
    public static Sprite Close => Named("close");
    public static Sprite Coin => Named("coin");
    public static Sprite Damage => Named("damage");
    public static Sprite Defence => Named("defence");
    public static Sprite Down => Named("down");
    public static Sprite Energy => Named("energy");
    public static Sprite Experience => Named("experience");
    public static Sprite Fuel => Named("fuel");
    public static Sprite Gem => Named("gem");
    public static Sprite Gift => Named("gift");
    public static Sprite Helicopter => Named("helicopter");
    public static Sprite Info => Named("info");
    public static Sprite League => Named("league");
    public static Sprite Left => Named("left");
    public static Sprite Level => Named("level");
    public static Sprite Lock => Named("lock");
    public static Sprite Mail => Named("mail");
    public static Sprite Plus => Named("plus");
    public static Sprite Power => Named("power");
    public static Sprite Range => Named("range");
    public static Sprite Reputation => Named("reputation");
    public static Sprite Research => Named("research");
    public static Sprite Right => Named("right");
    public static Sprite Settings => Named("settings");
    public static Sprite Shop => Named("shop");
    public static Sprite Speed => Named("speed");
    public static Sprite Star => Named("star");
    public static Sprite Stash => Named("stash");
    public static Sprite Structure => Named("structure");
    /// <summary>
    /// Names of several words are written with underscores in the path, so this one asks for
    /// "icons/structure_failing".
    /// </summary>
    public static Sprite StructureFailing => Named("structure_failing");
    public static Sprite Tasks => Named("tasks");
    public static Sprite Ticket => Named("ticket");
    public static Sprite Tower => Named("tower");
    public static Sprite Trash => Named("trash");
    public static Sprite Upgrade => Named("upgrade");
    public static Sprite Warning => Named("warning");

    /// <summary>
    /// Public so that a picture without a property can be had too, as the inbox does with
    /// "mail_open". The name goes into the path unchecked and without an extension; the compiler
    /// cannot notice a misspelt one, so renaming a picture means searching for its name as text.
    /// </summary>
    public static Sprite Named(string name) => Sprite.Svg($"icons/{name}");
}
