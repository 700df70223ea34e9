namespace System.Runtime.CompilerServices;

/// <summary>Records need this type, which the compiler's target framework lacks.</summary>
internal static class IsExternalInit;
