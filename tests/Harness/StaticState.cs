/*
 * Walks the objects that hang on the game's static fields and flattens them into sorted pairs of
 * path and value, so that two snapshots can be compared line by line. Read starts from the fields
 * that Statics.Find lists; AddField and Add then call each other down through fields,
 * dictionaries, tuples and lists. One result and one set of visited objects are shared by the
 * whole recursion.
 */
using System.Collections;
using System.Globalization;
using System.Reflection;
using System.Runtime.CompilerServices;

namespace Brimoth.Harness;

/// <summary>
/// What the game keeps of an account beyond its scenes, as text: a line for each value that isn't the default of its type. Times, ids and
/// what belongs to the program are left out, so that two accounts in the same state are equal.
/// </summary>
public static class StaticState
{
    /// <summary>
    /// DeclaredOnly, because Add climbs the base classes itself: reflection doesn't return a base's
    /// private fields from the derived type.
    /// </summary>
    private const BindingFlags Declared = BindingFlags.Instance | BindingFlags.Public | BindingFlags.NonPublic | BindingFlags.DeclaredOnly;

    /// <summary>Content, the device and the connection, which outlive an account.</summary>
    private static readonly HashSet<Type> OfTheProgram =
    [
        typeof(TableManager), typeof(DataContainer), typeof(ResManager), typeof(SoundManager), typeof(NoticeMsg), typeof(SleepMode),
        typeof(Loading), typeof(LoadingScene), typeof(WebConnector), typeof(CheckRequestSpanTime), typeof(AdsIntegration),
        typeof(PushHandler), typeof(FirebaseManager), typeof(CrashReportIntegration), typeof(GameStart), typeof(StartWatch),
        typeof(FactorCache), typeof(NaverGameManager), typeof(KeptPress),
    ];

    /// <summary>
    /// Matched by the type that declares the field, not by a subclass. An auto-property is matched
    /// by its own name, since AddField unwraps that of the backing field.
    /// </summary>
    private static readonly HashSet<(Type Type, string Field)> TimesAndIds =
    [
        (typeof(CUser), "_id"), (typeof(CUser), "_name"), (typeof(ClientSave), "_userId"), (typeof(Party), "_userId"),
        (typeof(Stage), "_userId"), (typeof(StageManager), "_playerId"), (typeof(StorageInven), "_lastIdx"), (typeof(ChatData), "_idx"),
        (typeof(ChatData), "msgNum"), (typeof(ChatData), "_strDate"), (typeof(ItemMoney), "_timeDouble"), (typeof(BonusSum), "Version"),
        (typeof(AutoRequest), "_time"), (typeof(AutoRequestData), "_reqTime"), (typeof(AutoRequestData), "_reqCount"),
        (typeof(BattleRecordData), "_index"), (typeof(BattleRewardRecord), "_time"), (typeof(BattleWindowRecord), "_time"),
        (typeof(Global), "_updateOfflineTime"), (typeof(MissionProgressManager), "_time"), (typeof(MyWorldBossRank), "_lastUpdateTime"),
        (typeof(DailyReset), "_lastTry"), (typeof(PlayTimeMission), "_lastUpdateTime"),
        (typeof(PlayTimeMission), "_playStartTime"), (typeof(PlayTimeMission), "_updateBossRankingRewardTime"),
        (typeof(PlayTimeMission), "_updateRankingRewardTime"), (typeof(StayNotice), "_quietSince"),
    ];

    /// <summary>
    /// Sorting the fields fixes which path is first to reach an object that several share: its
    /// contents are listed there, and not again under later paths.
    /// </summary>
    public static SortedDictionary<string, string> Read()
    {
        MakeManagers();
        var lines = new SortedDictionary<string, string>(StringComparer.Ordinal);
        var seen = new HashSet<object>(ReferenceEqualityComparer.Instance);
        foreach (var field in Statics.Find().OrderBy(field => $"{field.DeclaringType}{field.Name}", StringComparer.Ordinal))
        {
            AddField(lines, seen, NameOf(field.DeclaringType!), field, owner: null);
        }

        return lines;
    }

    /// <summary>A manager lies in a field of its generic base.</summary>
    private static string NameOf(Type type) => type.IsGenericType ? string.Join(',', type.GetGenericArguments().Select(NameOf)) : type.Name;

    /// <summary>One that nobody has asked for yet is the same as a new one.</summary>
    private static void MakeManagers()
    {
        foreach (var type in typeof(Global).Assembly.GetTypes())
        {
            for (var parent = type.BaseType; parent is not null && !type.IsAbstract; parent = parent.BaseType)
            {
                if (parent.IsGenericType && parent.GetGenericTypeDefinition() == typeof(Manager<>))
                {
                    parent.GetProperty("Instance")!.GetValue(null);
                }
            }
        }
    }

    private static void AddField(SortedDictionary<string, string> lines, HashSet<object> seen, string path, FieldInfo field, object? owner)
    {
        // The backing field of an auto-property Gold splits into three parts, of which the middle
        // one, Gold, becomes the name; an ordinary field name stays whole.
        var name = field.Name.Split('<', '>') is [_, var property, _] ? property : field.Name;
        // This tests the declaring type. A field elsewhere that holds such an object is stopped in
        // Add, by the type of the value.
        if (!OfTheProgram.Contains(field.DeclaringType!) && !TimesAndIds.Contains((field.DeclaringType!, name)))
        {
            Add(lines, seen, $"{path}.{name}", field.GetValue(owner));
        }
    }

    private static void Add(SortedDictionary<string, string> lines, HashSet<object> seen, string path, object? value)
    {
        var type = value?.GetType();
        switch (value)
        {
            // DateTime must be caught here, ahead of IFormattable, which it implements too.
            case null or Node or Delegate or Type or TableBase or DateTime or Component { IsDestroyed: true }:
            case not null when OfTheProgram.Contains(type!):
                return;
            case string or IFormattable or bool:
                // Zero, false and an empty string leave no line, but they keep their index: a list
                // of 0 and 7 gives just [1] = 7.
                if (value is not "" && !(value is ValueType && value.Equals(Activator.CreateInstance(type!))))
                {
                    lines[path] = Convert.ToString(value, CultureInfo.InvariantCulture)!;
                }

                return;
            case not null when type!.DeclaringType?.IsAssignableTo(typeof(TableBase)) == true:
                lines[path] = "a row";
                return;
            case Component component when component.Node.WithParents().All(node => node.Name != "Kept"):
                lines[path] = "of the scene";
                return;
            // The guard itself marks the object as visited, which ends cycles. It stands after the
            // strings, since equal literals are one object and the second would vanish. Value
            // types are boxed anew, so a reference can't track them.
            case not ValueType when !seen.Add(value!):
                return;
            // Ahead of IEnumerable, so that the key and not the order of insertion forms the path.
            case IDictionary pairs:
                foreach (DictionaryEntry pair in pairs)
                {
                    Add(lines, seen, $"{path}[{pair.Key}]", pair.Value);
                }

                return;
            // A tuple's type isn't from the game's assembly, so the walk over fields below would
            // find nothing in it.
            case ITuple tuple:
                Add(lines, seen, path, Enumerable.Range(0, tuple.Length).Select(index => tuple[index]).ToList());
                return;
            case IEnumerable items:
                foreach (var (index, item) in items.Cast<object?>().Index())
                {
                    Add(lines, seen, $"{path}[{index}]", item);
                }

                return;
        }

        // Without this line a component with nothing but default fields would look the same as
        // none.
        if (value is Component)
        {
            lines[path] = "alive";
        }

        for (; type is not null && type.Assembly == typeof(Global).Assembly; type = type.BaseType)
        {
            foreach (var field in type.GetFields(Declared))
            {
                AddField(lines, seen, path, field, value);
            }
        }
    }
}
