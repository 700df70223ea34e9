/*
 * Item ids as compile-time constants, so assemblies that use one must be rebuilt when its value
 * changes.
 */
namespace Korvane.Services.UserData;

public static class StaticItems
{
    public const string Fuel = "fuel";
    public const string Reputation = "reputation";

    public const string CurrencySoft = "currency_soft";
    public const string CurrencyHard = "currency_hard";
}
