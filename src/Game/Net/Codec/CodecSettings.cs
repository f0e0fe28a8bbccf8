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

    public bool Encrypt { get; init; } = true;

    /// <summary>32 lower-case letters and digits.</summary>
    public required string Key { get; init; }

    public static CodecSettings Make() =>
        new() { Key = RandomNumberGenerator.GetString("abcdefghijklmnopqrstuvwxyz0123456789", 32) };

    public static CodecSettings Of(string folder)
    {
        Directory.CreateDirectory(folder);
        var file = Path.Combine(folder, FileName);
        if (!File.Exists(file))
        {
            Offer(file);
        }

        var settings = JsonSerializer.Deserialize(File.ReadAllBytes(file), CodecSettingsJson.Default.CodecSettings);
        return settings is { Key.Length: 32 }
            ? settings
            : throw new InvalidDataException($"{file}: the key must have 32 characters.");
    }

    /// <summary>Both sides may start at once: the file appears whole, and the first one stays.</summary>
    private static void Offer(string file)
    {
        var fresh = $"{file}.{Guid.NewGuid():N}";
        var options = new FileStreamOptions { Mode = FileMode.Create, Access = FileAccess.Write };
        if (!OperatingSystem.IsWindows())
        {
            options.UnixCreateMode = UnixFileMode.UserRead | UnixFileMode.UserWrite;
        }

        using (var stream = new FileStream(fresh, options))
        {
            JsonSerializer.Serialize(stream, Make(), CodecSettingsJson.Default.CodecSettings);
        }

        try
        {
            File.Move(fresh, file, overwrite: false);
        }
        catch (IOException) when (File.Exists(file))
        {
            File.Delete(fresh);
        }
    }

    private bool PrintMembers(System.Text.StringBuilder text)
    {
        text.Append("Encrypt = ").Append(Encrypt);
        return true;
    }
}

[JsonSourceGenerationOptions(WriteIndented = true)]
[JsonSerializable(typeof(CodecSettings))]
internal sealed partial class CodecSettingsJson : JsonSerializerContext;
