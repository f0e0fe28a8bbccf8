using System.Globalization;
using System.Numerics;
using System.Reflection;
using System.Runtime.CompilerServices;
using System.Text;

namespace Brimoth;

/// <summary>Tools that nothing uses so far.</summary>
public static partial class Util
{
    public const byte _RankStartHour = 1;
    public const byte _RankEndHour = 3;

    private const int TabletMinPixels = 800;
    private const float TabletMinInches = 6.5f;
    private const float DotsPerInch = 320;

    // ---- Dates and times

    public static int getyearmonthday() => getyearmonthday(DeviceTime);

    /// <summary>yyyymmdd.</summary>
    public static int getyearmonthday(DateTime date) => (date.Year * 10000) + (date.Month * 100) + date.Day;

    public static int getyearmonth() => getyearmonth(DeviceTime);

    /// <summary>yyyymm.</summary>
    public static int getyearmonth(DateTime date) => (date.Year * 100) + date.Month;

    public static DateTime GetCurrentWeekDay(DayOfWeek day) => GetCurrentWeekDay(GetCurrentDay(), day);

    /// <summary>The date of that weekday in the same week, counted from Sunday.</summary>
    public static DateTime GetCurrentWeekDay(DateTime date, DayOfWeek day) => date.Date.AddDays(day - date.DayOfWeek);

    /// <summary>So many hours before the midnight that follows.</summary>
    public static DateTime gettimeoftruncate(DateTime time, int hours) => time.Date.AddHours(24 - hours);

    /// <summary>True while ranks are computed, in the night that ends a ranking period.</summary>
    public static bool isRankCalcTime(DateTime periodEnd) =>
        GetCurrentTime() is var now && now.Date == periodEnd.Date && now.Hour is >= _RankStartHour and < _RankEndHour;

    /// <summary>True at most every two minutes inside that window.</summary>
    public static bool isRefreshRankTime(DateTime periodEnd, ref DateTime nextRefresh)
    {
        var now = GetCurrentTime();
        if (!isRankCalcTime(periodEnd) || nextRefresh >= now)
        {
            return false;
        }

        nextRefresh = now.AddMinutes(2);
        return true;
    }

    /// <summary>The count of today, 0 when the last update was on another day; returns the time until midnight.</summary>
    public static TimeSpan getCountPerDayTime(DateTime lastUpdate, int count, out int upCount, out DateTime newLast)
    {
        var now = GetCurrentTime();
        var isToday = lastUpdate.Date == now.Date;
        upCount = isToday ? count : 0;
        newLast = isToday ? lastUpdate : now.Date;
        return now.Date.AddDays(1) - now;
    }

    /// <summary>Whole seconds until then; negative once it has passed.</summary>
    public static int GetEventTime(long milliseconds) =>
        Num.ToInt((Epoch.AddMilliseconds(milliseconds) - DeviceTime).TotalSeconds);

    /// <summary>The same reading on the machine's own clock, for notices that the system shows.</summary>
    public static DateTime SetLocalTime(DateTime time) =>
        new(time.Year, time.Month, time.Day, time.Hour, time.Minute, time.Second, DateTimeKind.Local);

    /// <summary>False for an empty text, and with an error line for one of another form; the value then stays as it was.</summary>
    public static bool StringToDateTime(string text, ref DateTime time, string format = "")
    {
        if (string.IsNullOrEmpty(text))
        {
            return false;
        }

        format = format.Length == 0 ? PlainFormat : format;
        if (DateTime.TryParseExact(text, format, CultureInfo.InvariantCulture, DateTimeStyles.None, out var value))
        {
            time = value;
            return true;
        }

        Log.Error($"\"{text}\" is not a date of the form \"{format}\".");
        return false;
    }

    // ---- Scrolling

    /// <summary>Brings a node to the draggable picture's origin.</summary>
    public static void MoveScrollItem(ScrollItem item, Node target, bool ignoreCalculateConstrain, bool isSpring)
    {
        if (item.Enabled)
        {
            var goal = -item.Node.ToLocal(target.WorldPosition) * item.Node.Scale.X;
            MoveScrollItem(item, item.Node.Position, goal, ignoreCalculateConstrain, isSpring);
        }
    }

    public static void MoveScrollItem(ScrollItem item, Vector3 before, Vector3 goal, bool ignoreCalculateConstrain, bool isSpring)
    {
        item.MoveRelative(goal - item.Node.Position);
        if (!ignoreCalculateConstrain && item.panelRegion is { ClipRegion: { } clip } panel)
        {
            var middle = new Vector2(clip.X, clip.Y) + panel.ClipOffset;
            goal += new Vector3(GetConstrainOffset(item.GetBounds(), middle, new Vector2(clip.Z, clip.W)), 0);
        }

        item.MoveRelative(before - item.Node.Position);
        Spring.Begin(item.Node, goal, isSpring ? SpringStrength : JumpStrength);
    }

    // ---- The program and its machine

    public static string GetVersionNumber() => GetVersion();

    public static string GetEngineVersion() => typeof(App).Assembly.GetName().Version?.ToString(3) + ".g";

    /// <summary>The major version in a system text such as "iOS 17.2"; 0 on any other system.</summary>
    public static int GetiOSVersion() => ParseiOSVersion(App.Current.Device.System);

    internal static int ParseiOSVersion(string system)
    {
        var version = system.Replace("iOS ", "", StringComparison.Ordinal).Replace("iPadOS ", "", StringComparison.Ordinal);
        return version.Length >= 2 && int.TryParse(version.AsSpan(0, 2), CultureInfo.InvariantCulture, out var major) ? major : 0;
    }

    /// <summary>Judged by the screen's size.</summary>
    public static bool IsTablet() => Math.Max(Screen.Width, Screen.Height) >= TabletMinPixels
        && new Vector2(Screen.Width, Screen.Height).Length() / DotsPerInch >= TabletMinInches;

    public static void ShowSystemMouse(bool isShown) => App.Current.Device.ShowCursor(isShown);

    /// <summary>Platforms on which the game draws a pointer of its own.</summary>
    public static bool IsMouseCursorPlatform() => OperatingSystem.IsWindows() || OperatingSystem.IsMacOS();

    public static int GetThreadId() => Environment.CurrentManagedThreadId;

    // ---- The node tree

    /// <summary>The parent has no children from this call on.</summary>
    public static void RemoveChild(Node parent) => parent.RemoveChildren();

    /// <summary>Destroys the node and clears the reference; true when there was one.</summary>
    public static bool SafeDestroy(ref Node? node)
    {
        var existed = node.Alive();
        node?.Destroy();
        node = null;
        return existed;
    }

    public static void RemoveScript<T>(Node node) where T : Component => node.Get<T>()?.Destroy();

    public static Node? FindChildRecursive(Node root, string text) => root.BelowContaining(text);

    /// <summary>The collider of the direct child of that name.</summary>
    public static Collider? FindMeshCollider(Node? node, string name) => name.Length == 0 ? null : node?.Child(name)?.Get<Collider>();

    /// <summary>The box in world space around the origin and the visible sprites of a figure, without its shadow.</summary>
    public static (Vector3 Min, Vector3 Max) CalculateSpriteRendererBounds(Node root)
    {
        var (min, max) = (Vector3.Zero, Vector3.Zero);
        var sprites = root.AllBelow<UISprite>()
            .Where(static sprite => sprite is { Image.Length: > 0, Node: { ActiveSelf: true, Name: not "Shadow" } });
        foreach (var corner in sprites.SelectMany(static sprite => sprite.WorldCorners))
        {
            (min, max) = (Vector3.Min(min, corner), Vector3.Max(max, corner));
        }

        return (min, max);
    }

    /// <summary>"UI", "SleepMode", "World" or "Default", on the node and all below it.</summary>
    public static void ChangeLayerRecursive(Node node, string layerName) => ChangeLayerRecursive(node, layerName switch
    {
        "UI" => Layers.UI,
        "SleepMode" => Layers.SleepMode,
        "World" => Layers.World,
        "Default" => Layers.Default,
        _ => throw new ArgumentException($"There is no layer \"{layerName}\".", nameof(layerName)),
    });

    private static void ChangeLayerRecursive(Node node, int layer)
    {
        node.Layer = layer;
        foreach (var child in node.Children)
        {
            ChangeLayerRecursive(child, layer);
        }
    }

    /// <summary>The names from the root down, joined with " >> ".</summary>
    public static string GetHierarchy(Node? node) => node switch
    {
        null => "",
        { Parent.Name.Length: > 0 } => $"{GetHierarchy(node.Parent)} >> {node.Name}",
        _ => node.Name,
    };

    public static void SetDisableButton(Node node)
    {
        if (node.Get<UIButton>() is { } button)
        {
            button.IsEnabled = false;
            button.NormalImage = "button_cancel";
        }
    }

    // ---- Colours

    public static void ChangeSpriteColor(Node node, Color color)
    {
        if (node.Get<UISprite>() is { } sprite)
        {
            sprite.Color = color;
        }
    }

    /// <summary>Every widget of the node and of all below it.</summary>
    public static void ChangeChildColor(Node node, Color color)
    {
        if (node.Get<UIWidget>() is { } widget)
        {
            widget.Color = color;
        }

        setChildColor(node, color);
    }

    /// <summary>Every widget below the parent, not on it.</summary>
    public static void setChildColor(Node parent, Color color)
    {
        foreach (var child in parent.Children)
        {
            ChangeChildColor(child, color);
        }
    }

    // ---- Numbers and bits

    public static float CalcPercent(float current, float total) => current / total * 100;

    public static int getdoubletoint(double value) => Num.ToInt(value);

    public static int GetBitToInt(int index) => 1 << (index & 31);

    public static int GetIntToBit(int bits, int index) => (bits >> (index & 31)) & 1;

    /// <summary>Positions count from 1, up to 8.</summary>
    public static bool isBit(byte value, int position) => (value & Mask(position, 8)) != 0;

    /// <summary>Positions count from 1, up to 16.</summary>
    public static bool isBit(int value, int position) => (value & Mask(position, 16)) != 0;

    public static byte setBit(byte value, int position) => (byte)(value | Mask(position, 8));

    public static int setBit(int value, int position) => value | Mask(position, 16);

    public static byte resetBit(byte value, int position) => (byte)(value & ~Mask(position, 8));

    public static int resetBit(int value, int position) => value & ~Mask(position, 16);

    private static int Mask(int position, int highest) => position >= 1 && position <= highest ? 1 << (position - 1) : 0;

    public static string ToBinString(int value, int length) => Convert.ToString(value, 2).PadLeft(length, '0');

    /// <summary>Zeros read as <paramref name="pad"/>; groups are counted from the left.</summary>
    public static string ToBinString(int value, int length, char pad, int groupSize, string separator)
    {
        var text = new StringBuilder(ToBinString(value, length)).Replace('0', pad);
        var groups = groupSize > 0 ? length / groupSize : 0;
        for (var end = groups * groupSize; end > 0; end -= groupSize)
        {
            if (end < text.Length)
            {
                text.Insert(end, separator);
            }
        }

        return text.ToString();
    }

    public static int GetEnumCount<T>() where T : struct, Enum => Enum.GetValues<T>().Length;

    /// <summary>Splits a large number so that it is about head × 10000^tail; the tail is 0 while the head holds all of it.</summary>
    public static void GetBigIntegerToLongLong(BigInteger value, out long head, out long tail)
    {
        var digits = value.ToString(CultureInfo.InvariantCulture);
        (head, tail) = digits.Length < 8
            ? (long.Parse(digits, CultureInfo.InvariantCulture), 0)
            : (long.Parse(digits.AsSpan(0, (digits.Length % 4) + 4), CultureInfo.InvariantCulture), (digits.Length / 4) - 1);
    }

    public static decimal? ToNullableDecimal(object? value) =>
        value is null or DBNull or "" ? null : Convert.ToDecimal(value, CultureInfo.InvariantCulture);

    /// <summary>An estimate in bytes of the object's own fields.</summary>
    public static long GetSizeOfObject(object value, int averageTextSize = 0)
    {
        var size = 0L;
        for (var type = value.GetType(); type is not null; type = type.BaseType)
        {
            const BindingFlags Own = BindingFlags.Instance | BindingFlags.Public | BindingFlags.NonPublic | BindingFlags.DeclaredOnly;
            foreach (var field in type.GetFields(Own))
            {
                size += SizeOf(field.FieldType);
                if (field.FieldType == typeof(string))
                {
                    size += Math.Max(0, averageTextSize);
                }
                else if (field.GetValue(value) is Array array && array.GetType().GetElementType() is { } element)
                {
                    size += (long)array.Length * (SizeOf(element) + (element == typeof(string) ? averageTextSize : 0));
                }
            }
        }

        return size;
    }

    private static int SizeOf(Type type) => type.IsValueType ? RuntimeHelpers.SizeOf(type.TypeHandle) : IntPtr.Size;

    // ---- Paths

    /// <summary>Before the last "/".</summary>
    public static string? GetFilePath(string path) => BeforeLast(path, '/');

    /// <summary>After the last "/".</summary>
    public static string? GetFileName(string path) => AfterLast(path, '/');

    /// <summary>After the last ".".</summary>
    public static string? GetFileExt(string path) => AfterLast(path, '.');

    /// <summary>The name without folder and ending.</summary>
    public static string? GetPureFileName(string path) =>
        BeforeLast(GetFileName(path) ?? path, '.');

    /// <summary>Beside the data folder.</summary>
    public static string ProjectBasePath(string relativePath) =>
        $"{App.Current.Options.DataFolder}/..{(relativePath is "" or ['/', ..] ? "" : "/")}{relativePath}";

    private static string? BeforeLast(string path, char separator) =>
        path.Replace('\\', '/') is var text && text.LastIndexOf(separator) is >= 0 and var index ? text[..index] : null;

    private static string? AfterLast(string path, char separator) =>
        path.Replace('\\', '/') is var text && text.LastIndexOf(separator) is >= 0 and var index ? text[(index + 1)..] : null;

    // ---- Angles

    public static float GetAngleVector2(Vector2 from, Vector2 to) => -float.RadiansToDegrees(MathF.Atan2(to.Y - from.Y, to.X - from.X));

    /// <summary>Between the two vectors, 0 to 180.</summary>
    public static float GetAngleVector3(Vector3 a, Vector3 b)
    {
        var lengths = MathF.Sqrt(a.LengthSquared() * b.LengthSquared());
        return lengths < 1e-15f ? 0 : float.RadiansToDegrees(MathF.Acos(Math.Clamp(Vector3.Dot(a, b) / lengths, -1, 1)));
    }

    /// <summary>True when the target lies within half the angle to either side of the observer's own forward axis.</summary>
    public static bool IsInAngle(Node observer, Node target, float angle)
    {
        var place = observer.ToLocal(target.WorldPosition);
        return MathF.Abs(float.RadiansToDegrees(MathF.Atan2(place.X, place.Z))) <= angle / 2;
    }
}
