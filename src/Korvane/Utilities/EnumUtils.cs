namespace Korvane.Utilities;

public static class EnumUtils
{
    /// <summary>One of the member's <see cref="EnumValuesAttribute"/> texts; null when it has no such text.</summary>
    public static string? GetValueFromEnumValue(Enum value, int index = 0) => value.GetAllValues()?.ElementAtOrDefault(index);

    /// <summary>The members' names, by ascending value.</summary>
    public static List<string> GetListFromEnum<T>() where T : struct, Enum =>
        [.. Enum.GetNames<T>().OrderBy(name => Enum.Parse<T>(name))];
}
