using System.Security.Cryptography;
using System.Text.Json;
using System.Text.Json.Serialization;

namespace Brimoth;

/// <summary>
/// What client and server must hold alike to read each other's bodies. It stands in one file, codec.json, in the data
/// folder that both share; whoever starts first writes it with a fresh key. For a server on another machine, copy the
/// file there.
/// </summary>
public sealed record CodecSettings
{
    public const string FileName = "codec.json";

    private const int KeyLength = 32;
    private const int LockTries = 500;
    private const int LockRetryMs = 10;

    public bool Encrypt { get; init; } = true;

    /// <summary>32 lower-case letters and digits.</summary>
    public required string Key { get; init; }

    public static CodecSettings Make() =>
        new() { Key = RandomNumberGenerator.GetString("abcdefghijklmnopqrstuvwxyz0123456789", KeyLength) };

    public static CodecSettings Of(string folder)
    {
        Directory.CreateDirectory(folder);
        using var stream = OpenExclusive(Path.Combine(folder, FileName));
        if (Read(stream) is { Key.Length: KeyLength } settings)
        {
            return settings;
        }

        // Missing or damaged. A new key loses nothing: no stored data is encrypted with it.
        settings = Make();
        stream.SetLength(0);
        JsonSerializer.Serialize(stream, settings, CodecSettingsJson.Default.CodecSettings);
        return settings;
    }

    private static CodecSettings? Read(FileStream stream)
    {
        try
        {
            return stream.Length == 0 ? null : JsonSerializer.Deserialize(stream, CodecSettingsJson.Default.CodecSettings);
        }
        catch (JsonException)
        {
            return null;
        }
    }

    /// <summary>Both sides may start at once; the second waits for the lock and reads what the first has written.</summary>
    private static FileStream OpenExclusive(string file)
    {
        var options = new FileStreamOptions { Mode = FileMode.OpenOrCreate, Access = FileAccess.ReadWrite, Share = FileShare.None };
        if (!OperatingSystem.IsWindows())
        {
            options.UnixCreateMode = UnixFileMode.UserRead | UnixFileMode.UserWrite;
        }

        for (var tries = LockTries; ; tries--)
        {
            try
            {
                return new FileStream(file, options);
            }
            catch (IOException) when (tries > 0)
            {
                Thread.Sleep(LockRetryMs);
            }
        }
    }

    /// <summary>Keeps the key out of <see cref="object.ToString"/>.</summary>
    private bool PrintMembers(System.Text.StringBuilder text)
    {
        text.Append("Encrypt = ").Append(Encrypt);
        return true;
    }
}

[JsonSourceGenerationOptions(WriteIndented = true)]
[JsonSerializable(typeof(CodecSettings))]
internal sealed partial class CodecSettingsJson : JsonSerializerContext;
