namespace Korvane.Utilities;

/// <summary>The base of a type whose one instance is made on first use.</summary>
public abstract class Singleton<T> where T : class, new()
{
    private static T? _instance;

    static Singleton() => Runtime.OnReset(() => _instance = null);

    public static T Instance => _instance ??= new();
}
