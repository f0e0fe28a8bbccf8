using System.Globalization;
using System.Text.Json;
using System.Text.Json.Serialization;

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
    private Task _writing = Task.CompletedTask;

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

    public void RemoveAll(string prefix) =>
        _values.Keys.Where(key => key.StartsWith(prefix, StringComparison.Ordinal)).ToList().ForEach(Remove);

    /// <summary>Replaces everything at once, in one write.</summary>
    public void Replace(IReadOnlyDictionary<string, string> values)
    {
        _values = new Dictionary<string, string>(values);
        _changed = true;
    }

    /// <summary>Returns once all changes are on the disk.</summary>
    public void SaveIfChanged()
    {
        _writing.GetAwaiter().GetResult();
        if (TakeChanges() is { } values)
        {
            Write(values);
        }
    }

    /// <summary>Runs at the end of each frame: flushing to a busy disk takes longer than a frame may.</summary>
    internal void SaveInBackground()
    {
        if (_writing.IsCompleted && TakeChanges() is { } values)
        {
            _writing = WriteInBackground(values);
        }
    }

    /// <summary>A method of its own, so that a frame without changes allocates no closure.</summary>
    private Task WriteInBackground(Dictionary<string, string> values) => Task.Run(() => Write(values));

    /// <summary>A snapshot to write; null when nothing has changed, or the file is another window's.</summary>
    private Dictionary<string, string>? TakeChanges()
    {
        if (!_changed)
        {
            return null;
        }

        _changed = false;
        if (_lock is null)
        {
            TryLock();
            return null;
        }

        return new(_values);
    }

    /// <summary>A failed write is tried again with the next change.</summary>
    private void Write(Dictionary<string, string> values)
    {
        var tempFile = _file + ".new";
        var options = new FileStreamOptions { Mode = FileMode.Create, Access = FileAccess.Write };
        if (!OperatingSystem.IsWindows())
        {
            options.UnixCreateMode = UnixFileMode.UserRead | UnixFileMode.UserWrite;
        }

        try
        {
            using (var stream = new FileStream(tempFile, options))
            {
                JsonSerializer.Serialize(stream, values, PreferencesJson.Default.DictionaryStringString);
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
        catch (IOException e)
        {
            _log.Warn($"Another window holds the settings, so this one won't save them: {e.Message}");
            return false;
        }

        Load();
        return true;
    }

    private void Load()
    {
        if (Read(_file) is { } values)
        {
            _values = values;
            return;
        }

        // Fall back to the backup: the login id in it is the only way to the account.
        if (File.Exists(_file))
        {
            File.Move(_file, _file + ".damaged", overwrite: true);
        }

        _values = Read(_backupFile) ?? [];
        _changed = _values.Count > 0;
    }

    /// <summary>Null for a file that is missing or damaged. One that this user may not read is no reason to begin anew.</summary>
    private Dictionary<string, string>? Read(string file)
    {
        try
        {
            var values = File.Exists(file)
                ? JsonSerializer.Deserialize(File.ReadAllBytes(file), PreferencesJson.Default.DictionaryStringString)
                : null;
            return values?.Where(static entry => entry.Value is not null).ToDictionary();
        }
        catch (Exception e) when (e is JsonException or IOException)
        {
            _log.Error($"The settings in {file} could not be read.", e);
            return null;
        }
    }
}

[JsonSerializable(typeof(Dictionary<string, string>))]
internal sealed partial class PreferencesJson : JsonSerializerContext;
