using System.Collections;
using System.Collections.Concurrent;
using System.Reflection;

namespace Brimoth.GameServer;

/// <summary>Finds what no client sends and no rule has to expect: nulls, endless lists, and numbers too large to add up.</summary>
internal static class RequestCheck
{
    private const int MaxListLength = 10_000;

    /// <summary>Leaves room for the sums and multiples that rankings make of a score.</summary>
    private const double MaxNumber = 1e200;

    private static readonly ConcurrentDictionary<Type, (FieldInfo Field, bool IsOptional)[]> Fields = [];

    /// <summary>The name of the first member that is invalid; null when there is none.</summary>
    public static string? FindInvalid(object record)
    {
        foreach (var (field, isOptional) in Fields.GetOrAdd(record.GetType(), FieldsToCheck))
        {
            if (field.GetValue(record) is { } value ? !IsValid(value) : !isOptional)
            {
                return field.Name;
            }
        }

        return null;
    }

    private static bool IsValid(object? value) => value switch
    {
        null => false,
        string => true,
        double number => Math.Abs(number) <= MaxNumber,
        float number => float.IsFinite(number),
        IList list => list.Count <= MaxListLength && list.Cast<object?>().All(IsValid),
        _ => FindInvalid(value) is null,
    };

    private static (FieldInfo, bool)[] FieldsToCheck(Type type)
    {
        var nullability = new NullabilityInfoContext();
        return
        [
            .. type.GetFields(BindingFlags.Public | BindingFlags.Instance)
                .Where(field => !field.FieldType.IsValueType || field.FieldType == typeof(double) || field.FieldType == typeof(float))
                .Select(field => (field, nullability.Create(field).WriteState == NullabilityState.Nullable)),
        ];
    }
}
