using System.Reflection;

namespace Brimoth.Harness;

/// <summary>
/// The game keeps its managers in statics, and many games run in one test process. A static field that may be null is null when the
/// program starts, so clearing all of those, and the few settings, is as good as a new process.
/// </summary>
internal static class Statics
{
    private const string NoSettings = "<Root/>";
    private const BindingFlags Declared = BindingFlags.Static | BindingFlags.Public | BindingFlags.NonPublic | BindingFlags.DeclaredOnly;

    private static readonly FieldInfo[] Nullable = Find();

    public static void Clear()
    {
        foreach (var field in Nullable)
        {
            field.SetValue(null, null);
        }

        TableManager.ClearData();
        Config.InitEnvironmentConfig(NoSettings);
        Config.InitParticialConnectConfig(NoSettings);
        Config.InitConnectConfig(NoSettings);
        Option.InitOptionKey();
        Log.SetEnableMinLevel(Log.EnableMinLevel.Normal);
    }

    private static FieldInfo[] Find()
    {
        var game = typeof(Global).Assembly;
        var nullability = new NullabilityInfoContext();
        return
        [
            .. game.GetTypes().SelectMany(WithBases).Distinct()
                .Where(type => type.Assembly == game && !type.ContainsGenericParameters)
                .SelectMany(type => type.GetFields(Declared))
                .Where(field => field is { IsInitOnly: false, IsLiteral: false, FieldType.IsValueType: false })
                .Where(field => nullability.Create(field).WriteState == NullabilityState.Nullable),
        ];
    }

    private static IEnumerable<Type> WithBases(Type type) => type.BaseType is { } parent ? WithBases(parent).Append(type) : [type];
}
