using System.Globalization;
using System.Text.Json;

namespace Brimoth.Engine;

/// <summary>
/// Texts and numbers by key, kept in one file. It is written to a temporary file and then renamed, so that a
/// crash at any moment leaves a valid one. Only the user may read it: it holds the login id. A second window on the same
/// file writes nothing; once the first has ended it begins with what that has left.
/// </summary>
public sealed class Preferences : IDisposable
{
    private readonly string _file;
    private readonly string _backupFile;
    private readonly ILog _log;
    private Dictionary<string, string> _values = [];
    private FileStream? _lock;
    private bool _changed;

    public Preferences(string file, ILog log)
    {
        (_file, _backupFile, _log) = (file, file + ".before", log);
        if (!TryLock())
        {
            Load();
        }
    }

    public void Dispose()
    {
        SaveIfChanged();
        _lock?.Dispose();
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
        if (_lock is null)
        {
            TryLock();
            return;
        }

        try
        {
            var tempFile = _file + ".new";
            var options = new FileStreamOptions { Mode = FileMode.Create, Access = FileAccess.Write };
            if (!OperatingSystem.IsWindows())
            {
                options.UnixCreateMode = UnixFileMode.UserRead | UnixFileMode.UserWrite;
            }

            using (var stream = new FileStream(tempFile, options))
            {
                JsonSerializer.Serialize(stream, _values, PreferencesJson.Default.DictionaryStringString);
                stream.Flush(flushToDisk: true);
            }

            if (File.Exists(_file))
            {
                File.Replace(tempFile, _file, _backupFile);
            }
            else
            {
                File.Move(tempFile, _file);
            }
        }
        catch (Exception e) when (e is IOException or UnauthorizedAccessException)
        {
            _log.Error("The settings could not be saved.", e);
        }
    }

    /// <summary>False while another window has the file. Whatever was changed here until then is given up.</summary>
    private bool TryLock()
    {
        try
        {
            _lock = new FileStream(_file + ".lock", FileMode.OpenOrCreate, FileAccess.ReadWrite, FileShare.None);
        }
        catch (Exception e) when (e is IOException or UnauthorizedAccessException)
        {
            _log.Warn($"The settings are not this window's to write: {e.Message}");
            return false;
        }

        Load();
        return true;
    }

    private void Load()
    {
        if (!File.Exists(_file))
        {
            return;
        }

        if (Read(_file) is { } values)
        {
            _values = values;
            return;
        }

        // Fall back to the backup: the login id in it is the only way to the account.
        File.Move(_file, _file + ".damaged", overwrite: true);
        _values = Read(_backupFile) ?? [];
        _changed = true;
    }

    private Dictionary<string, string>? Read(string file)
    {
        try
        {
            return JsonSerializer.Deserialize(File.ReadAllBytes(file), PreferencesJson.Default.DictionaryStringString);
        }
        catch (Exception e) when (e is JsonException or IOException)
        {
            _log.Error($"The settings in {file} could not be read.", e);
            return null;
        }
    }
}

[System.Text.Json.Serialization.JsonSerializable(typeof(Dictionary<string, string>))]
internal sealed partial class PreferencesJson : System.Text.Json.Serialization.JsonSerializerContext;
