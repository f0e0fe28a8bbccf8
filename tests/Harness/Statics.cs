using System.Collections;
using System.Reflection;
using System.Runtime.CompilerServices;

namespace Brimoth.Harness;

/// <summary>
/// The game keeps its managers in statics, and many games run in one test process. Each begins with what the static fields hold when
/// the program starts, and without settings, which is as good as a new process. A test without a game calls <see cref="Restore"/>.
/// </summary>
public static class Statics
{
    private const string NoSettings = "<Root/>";
    private const BindingFlags Declared = BindingFlags.Static | BindingFlags.Public | BindingFlags.NonPublic | BindingFlags.DeclaredOnly;

    /// <summary>
    /// Left alone: counters, which the server and caches in generic classes compare (the statics of those can't be listed), and the
    /// seeded random numbers.
    /// </summary>
    private static readonly (Type Type, string Field)[] Kept =
    [
        (typeof(TableManager), "_version"), (typeof(BonusSum), "_lastVersion"), (typeof(WebFormat), "_lastNo"), (typeof(Util), "_global"),
    ];

    private static readonly NullabilityInfoContext Nullability = new();

    /// <summary>Noted with the first call. What may be null is null when the program starts.</summary>
    private static readonly (FieldInfo Field, object? Value)[] Writable =
        [.. Find().Where(field => !field.IsInitOnly).Select(field => (field, IsNullable(field) ? null : field.GetValue(null)))];

    /// <summary>The methods that empty the lists, sets and dictionaries which begin empty.</summary>
    private static readonly Action[] Collections =
        [.. Find().Where(field => field.IsInitOnly).Select(field => FindClear(field.GetValue(null))).OfType<Action>()];

    /// <summary>The numbers of the calls begin at the time of the start, which a test may move.</summary>
    static Statics() => RuntimeHelpers.RunClassConstructor(typeof(WebFormat).TypeHandle);

    public static void Restore()
    {
        foreach (var (field, value) in Writable)
        {
            field.SetValue(null, value);
        }

        Array.ForEach(Collections, clear => clear());

        TableManager.ClearData();
        Config.InitEnvironmentConfig(NoSettings);
        Config.InitParticialConnectConfig(NoSettings);
        Config.InitConnectConfig(NoSettings);
        Option.InitOptionKey();
        Log.SetEnableMinLevel(Log.EnableMinLevel.Normal);
    }

    /// <summary>Without the delegates that the compiler keeps of lambdas.</summary>
    internal static IEnumerable<FieldInfo> Find()
    {
        var game = typeof(Global).Assembly;
        return game.GetTypes().SelectMany(WithBases).Distinct()
            .Where(type => type.Assembly == game && !type.ContainsGenericParameters && !type.IsDefined(typeof(CompilerGeneratedAttribute)))
            .SelectMany(type => type.GetFields(Declared))
            .Where(field => !field.IsLiteral && !Kept.Contains((field.DeclaringType!, field.Name)));
    }

    private static bool IsNullable(FieldInfo field) => Nullability.Create(field).WriteState == NullabilityState.Nullable;

    private static Action? FindClear(object? collection) =>
        collection is IEnumerable items and not Array && !items.Cast<object>().Any()
            ? collection.GetType().GetMethod("Clear", [])?.CreateDelegate<Action>(collection)
            : null;

    private static IEnumerable<Type> WithBases(Type type) => type.BaseType is { } parent ? WithBases(parent).Append(type) : [type];
}
