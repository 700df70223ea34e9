namespace Korvane.Play.Model;

/// <summary>An ordered list of the battle's systems.</summary>
public class Feature : SystemList
{
    public Feature() { }

    /// <param name="name">Labels the list where it is declared, and is not kept.</param>
    public Feature(string name) { }
}
