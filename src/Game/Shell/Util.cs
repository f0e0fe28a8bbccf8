using System.Globalization;
using System.Numerics;
using System.Reflection;
using System.Runtime.CompilerServices;
using System.Security.Cryptography;
using System.Text;
using System.Text.Json;

namespace Brimoth;

/// <summary>The toolbox: the program and its machine, the node tree, colours, bits, texts, paths and angles.</summary>
public static partial class Util
{
    /// <summary>Numbers above it are counted from it.</summary>
    private const int _buildNumberInitialValue = 100010;

    private const int TabletMinPixels = 800;
    private const float TabletMinInches = 6.5f;
    private const float DotsPerInch = 320;

    private static System.Version ProgramVersion => GetPackageInfo().Version ?? new System.Version(1, 0, 0, 0);

    // ---- The program and its machine

    public static string GetVersion() => ProgramVersion.ToString(3) + ".g";

    public static string GetVersionNumber() => GetVersion();

    public static string GetEngineVersion() => typeof(App).Assembly.GetName().Version?.ToString(3) + ".g";

    /// <summary>Name and version of the game's assembly, which stands for the installed package.</summary>
    public static AssemblyName GetPackageInfo() => typeof(Util).Assembly.GetName();

    public static int GetAndroidVersionCode() => ProgramVersion.Revision;

    public static int GetCurrentBuildNumber() => GetAndroidVersionCode();

    /// <summary>The major version in a system text such as "iOS 17.2"; 0 on any other system.</summary>
    public static int GetiOSVersion() => ParseiOSVersion(App.Current.Device.System);

    internal static int ParseiOSVersion(string system)
    {
        var version = system.Replace("iOS ", "", StringComparison.Ordinal).Replace("iPadOS ", "", StringComparison.Ordinal);
        return version.Length >= 2 && int.TryParse(version.AsSpan(0, 2), CultureInfo.InvariantCulture, out var major) ? major : 0;
    }

    /// <summary>The number that the build left in the text "BuildManifest", else that of the program; 0 when it can't be read.</summary>
    public static int GetBuildNumber()
    {
        try
        {
            return CountBuild(ReadManifestBuildNumber() is not 0 and var number ? number : GetCurrentBuildNumber());
        }
        catch (Exception e)
        {
            Log.Output.Error($"Exception GetBuildNumber : {e}");
            return 0;
        }
    }

    private static int ReadManifestBuildNumber()
    {
        if (App.Current.Resources?.Find<TextAsset>("", "BuildManifest") is not { } manifest)
        {
            return 0;
        }

        using var stream = manifest.Open();
        using var json = JsonDocument.Parse(stream);
        return json.RootElement.TryGetProperty("buildNumber", out var value) ? int.Parse(value.ToString(), CultureInfo.InvariantCulture) : 0;
    }

    internal static int CountBuild(int number) => number > _buildNumberInitialValue ? number - _buildNumberInitialValue : number;

    public static void GameQuit() => App.Current.Quit();

    /// <summary>Always true: the server may run on this machine.</summary>
    public static bool IsNetworkOnline() => true;

    public static string clipboard
    {
        get => App.Current.Device.Clipboard;
        set => App.Current.Device.Clipboard = value;
    }

    /// <summary>Judged by the screen's size.</summary>
    public static bool IsTablet() => Math.Max(Screen.Width, Screen.Height) >= TabletMinPixels
        && new Vector2(Screen.Width, Screen.Height).Length() / DotsPerInch >= TabletMinInches;

    public static void ShowSystemMouse(bool isShown) => App.Current.Device.ShowCursor(isShown);

    /// <summary>Platforms on which the game draws a pointer of its own.</summary>
    public static bool IsMouseCursorPlatform() => OperatingSystem.IsWindows() || OperatingSystem.IsMacOS();

    public static int GetThreadId() => Environment.CurrentManagedThreadId;

    // ---- The node tree

    /// <summary>Shows or hides every direct child.</summary>
    public static void ActiveChild(Node parent, bool active)
    {
        for (var i = 0; i < parent.ChildCount; i++)
        {
            parent.Children[i].SetActive(active);
        }
    }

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

    /// <summary>Channels from 0 to 255.</summary>
    public static Color GetColor(float r, float g, float b, float a = 255) => new(r / 255, g / 255, b / 255, a / 255);

    public static float GetAlpha(float a) => a / 255;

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

    // ---- Texts

    /// <summary>Appends the pieces between commas; empty ones are dropped, one that is no number fails the call.</summary>
    public static void GetSplitList<T>(string text, List<T> list) where T : IParsable<T>
    {
        foreach (var piece in text.Split(',', StringSplitOptions.RemoveEmptyEntries))
        {
            list.Add(T.Parse(piece, CultureInfo.InvariantCulture));
        }
    }

    public static List<T> GetSplitList<T>(string text) where T : IParsable<T>
    {
        var list = new List<T>();
        GetSplitList(text, list);
        return list;
    }

    /// <summary>The value of that name, whatever the case; an unknown name is an error.</summary>
    public static T FindEnumValue<T>(string name) where T : struct, Enum => TryFindEnumValue<T>(name, out var value)
        ? value
        : throw new ArgumentException($"{typeof(T).Name} has no value \"{name}\".", nameof(name));

    /// <summary>For names that come from outside, such as stored settings.</summary>
    public static bool TryFindEnumValue<T>(string name, out T value) where T : struct, Enum
    {
        var names = Enum.GetNames<T>();
        var index = Array.FindIndex(names, n => n.Equals(name, StringComparison.OrdinalIgnoreCase));
        value = index < 0 ? default : Enum.Parse<T>(names[index]);
        return index >= 0;
    }

    public static string sha256_hash(string text) => Convert.ToHexStringLower(SHA256.HashData(Encoding.UTF8.GetBytes(text)));

    public static string EscapeURL(string text) => Uri.EscapeDataString(text);

    /// <summary>Opens a new mail in the system's own program. Nothing of it goes to the log.</summary>
    public static void OpenEmail(string address, string subject, string body)
    {
        if (!string.IsNullOrEmpty(address))
        {
            App.Current.Device.Open($"mailto:{address}?subject={EscapeURL(subject)}&body={EscapeURL(body)}");
        }
    }

    // ---- Paths; "\" counts as "/". Null where the text has no such part.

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

    // ---- Angles in degrees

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
