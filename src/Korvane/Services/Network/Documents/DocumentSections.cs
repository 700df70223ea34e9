namespace Korvane.Services.Network;

internal static class DocumentSections
{
    /// <summary>Posts the sections that the document has, in the enumeration's order: later ones build on earlier ones.</summary>
    public static void PostSections<T>(this NotificationCenter<T> hub, JsonObject document) where T : struct, Enum
    {
        foreach (var section in Enum.GetValues<T>())
        {
            foreach (var key in section.GetAllValues() ?? [])
            {
                if (document.TryGetPropertyValue(key, out var value))
                    hub.PostNotification(section, value);
            }
        }
    }
}
