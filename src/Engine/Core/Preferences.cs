using System.Globalization;
using System.Text.Json;

namespace Brimoth.Engine;

/// <summary>
/// Texts and numbers by key, kept in one file. It is written whole beside the old one and then renamed, so that a
/// kill at any moment leaves one good file. Only the user may read it: it holds the login id.
/// </summary>
public sealed class Preferences
{
    private readonly string _file;
    private readonly ILog _log;
    private Dictionary<string, string> _values = [];
    private bool _changed;

    public Preferences(string file, ILog log)
    {
        _file = file;
        _log = log;
        if (!File.Exists(file))
        {
            return;
        }

        try
        {
            _values = JsonSerializer.Deserialize(File.ReadAllBytes(file), PreferencesJson.Default.DictionaryStringString) ?? [];
        }
        catch (Exception e) when (e is JsonException or IOException)
        {
            var aside = file + ".damaged";
            File.Move(file, aside, overwrite: true);
            log.Error($"The settings could not be read and start anew; the old file is {aside}.", e);
        }
    }

    public bool Has(string key) => _values.ContainsKey(key);

    public string GetText(string key, string fallback = "") => _values.GetValueOrDefault(key, fallback);

    public int GetInt(string key, int fallback = 0) =>
        _values.TryGetValue(key, out var text) && int.TryParse(text, CultureInfo.InvariantCulture, out var value) ? value : fallback;

    public float GetFloat(string key, float fallback = 0) =>
        _values.TryGetValue(key, out var text) && float.TryParse(text, CultureInfo.InvariantCulture, out var value) ? value : fallback;

    public void Set(string key, string value)
    {
        if (!_values.TryGetValue(key, out var old) || old != value)
        {
            _values[key] = value;
            _changed = true;
        }
    }

    public void Set(string key, int value) => Set(key, value.ToString(CultureInfo.InvariantCulture));

    public void Set(string key, float value) => Set(key, value.ToString("R", CultureInfo.InvariantCulture));

    public void Remove(string key) => _changed |= _values.Remove(key);

    /// <summary>Replaces everything at once, in one write.</summary>
    public void Replace(IReadOnlyDictionary<string, string> values)
    {
        _values = new Dictionary<string, string>(values);
        _changed = true;
    }

    /// <summary>Runs at the end of each frame. A failed write is tried again with the next change.</summary>
    public void SaveIfChanged()
    {
        if (!_changed)
        {
            return;
        }

        _changed = false;
        try
        {
            var fresh = _file + ".new";
            var options = new FileStreamOptions { Mode = FileMode.Create, Access = FileAccess.Write };
            if (!OperatingSystem.IsWindows())
            {
                options.UnixCreateMode = UnixFileMode.UserRead | UnixFileMode.UserWrite;
            }

            using (var stream = new FileStream(fresh, options))
            {
                JsonSerializer.Serialize(stream, _values, PreferencesJson.Default.DictionaryStringString);
                stream.Flush(flushToDisk: true);
            }

            File.Move(fresh, _file, overwrite: true);
        }
        catch (Exception e) when (e is IOException or UnauthorizedAccessException)
        {
            _log.Error("The settings could not be saved.", e);
        }
    }
}

[System.Text.Json.Serialization.JsonSerializable(typeof(Dictionary<string, string>))]
internal sealed partial class PreferencesJson : System.Text.Json.Serialization.JsonSerializerContext;
