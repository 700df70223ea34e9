using System.Reflection;
using System.Reflection.Emit;

namespace Korvane.Tests.Content;

/// <summary>A text that compiled code mentions, constants included, with the calls on either side of it.</summary>
/// <param name="Source">The last call before it, which tells on what <paramref name="Consumer"/> is called.</param>
/// <param name="Consumer">The first call after it that takes a text; as a rule, this one.</param>
internal sealed record CodeLiteral(string Text, Type Owner, MethodBase? Source, MethodBase? Consumer)
{
    private const BindingFlags Declared =
        BindingFlags.DeclaredOnly | BindingFlags.Public | BindingFlags.NonPublic | BindingFlags.Instance | BindingFlags.Static;

    private static readonly Dictionary<short, OpCode> OpCodesByValue =
        typeof(OpCodes).GetFields().Select(field => field.GetValue(null)).OfType<OpCode>().ToDictionary(code => code.Value);

    public static List<CodeLiteral> In(Assembly assembly) =>
    [
        .. from type in assembly.GetTypes()
           from method in type.GetMembers(Declared).OfType<MethodBase>()
           from literal in In(method, Outermost(type))
           select literal,
    ];

    private static IEnumerable<CodeLiteral> In(MethodBase method, Type owner)
    {
        var mentions = Mentions(method, owner).ToList();
        for (var i = 0; i < mentions.Count; i++)
        {
            if (mentions[i] is string text)
            {
                var (before, after) = (mentions.Take(i).OfType<MethodBase>(), mentions.Skip(i).OfType<MethodBase>());
                yield return new(text, owner, before.LastOrDefault(), after.FirstOrDefault(TakesText));
            }
        }
    }

    /// <summary>The texts that a method loads and the methods that it calls, in the order of its instructions.</summary>
    private static IEnumerable<object?> Mentions(MethodBase method, Type owner)
    {
        var il = method.GetMethodBody()?.GetILAsByteArray() ?? [];
        var typeArguments = method.DeclaringType?.GetGenericArguments();
        var methodArguments = method.IsGenericMethod ? method.GetGenericArguments() : null;
        for (var at = 0; at < il.Length;)
        {
            var code = OpCodesByValue[il[at] == OpCodes.Prefix1.Value ? (short)(il[at] << 8 | il[at + 1]) : il[at]];
            at += code.Size;
            if (code.OperandType == OperandType.InlineString)
                yield return owner.Module.ResolveString(BitConverter.ToInt32(il, at));
            else if (code.OperandType == OperandType.InlineMethod)
                yield return owner.Module.ResolveMethod(BitConverter.ToInt32(il, at), typeArguments, methodArguments);

            at += code.OperandType switch
            {
                OperandType.InlineNone => 0,
                OperandType.ShortInlineBrTarget or OperandType.ShortInlineI or OperandType.ShortInlineVar => 1,
                OperandType.InlineVar => 2,
                OperandType.InlineI8 or OperandType.InlineR => 8,
                OperandType.InlineSwitch => 4 + 4 * BitConverter.ToInt32(il, at),
                _ => 4,
            };
        }
    }

    private static bool TakesText(MethodBase method) =>
        method.GetParameters().Any(parameter => parameter.ParameterType == typeof(string));

    private static Type Outermost(Type type) => type.DeclaringType is { } outer ? Outermost(outer) : type;
}
