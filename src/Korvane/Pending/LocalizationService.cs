/*
 * Returns the given key as its own text; the fallback for null keeps the result non-null.
 */
namespace Korvane.Services.Network;

public sealed class LocalizationService : Service<LocalizationService>
{
    public static string StringWithKey(string? key) => key ?? "";
}
