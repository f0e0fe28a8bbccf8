using System.Globalization;
using System.Reflection;
using System.Security.Cryptography;
using System.Text;
using System.Text.Json;

namespace Brimoth;

/// <summary>The toolbox: the program and its machine, the node tree, colours, bits, texts, paths and angles.</summary>
public static partial class Util
{
    /// <summary>Numbers above it are counted from it.</summary>
    private const int _buildNumberInitialValue = 100010;

    private static System.Version ProgramVersion => GetPackageInfo().Version ?? new System.Version(1, 0, 0, 0);

    // ---- The program and its machine

    public static string GetVersion() => ProgramVersion.ToString(3) + ".g";

    /// <summary>Name and version of the game's assembly, which stands for the installed package.</summary>
    public static AssemblyName GetPackageInfo() => typeof(Util).Assembly.GetName();

    public static int GetAndroidVersionCode() => ProgramVersion.Revision;

    public static int GetCurrentBuildNumber() => GetAndroidVersionCode();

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

    // ---- The node tree

    /// <summary>Shows or hides every direct child.</summary>
    public static void ActiveChild(Node parent, bool active)
    {
        for (var i = 0; i < parent.ChildCount; i++)
        {
            parent.Children[i].SetActive(active);
        }
    }

    // ---- Colours

    /// <summary>Channels from 0 to 255.</summary>
    public static Color GetColor(float r, float g, float b, float a = 255) => new(r / 255, g / 255, b / 255, a / 255);

    public static float GetAlpha(float a) => a / 255;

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
    /// <param name="openingText">Said when it opens; 0 for nothing.</param>
    public static void OpenEmail(string address, string subject, string body, int openingText = 0)
    {
        if (!string.IsNullOrEmpty(address))
        {
            ExternalLink.Open($"mailto:{address}?subject={EscapeURL(subject)}&body={EscapeURL(body)}", openingText);
        }
    }
}
