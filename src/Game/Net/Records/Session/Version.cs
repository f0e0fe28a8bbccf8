namespace Brimoth;

/// <summary>The client version that every request names.</summary>
public sealed class Version
{
    public int CLIENT_FORCED_VERSION = 1;
    public byte CLIENT_MAJOR_VERSION = 1;
    public byte CLIENT_MIDDLE_VERSION = 39;
    public byte CLIENT_MINOR_VERSION;

    /// <summary>Checksum of the table bundle; 0 until the login has patched.</summary>
    public uint XML_CRC;
    public uint XML_CRC_ANDROID;
    public uint XML_CRC_IOS;

    /// <summary>The record of this process. The login writes the checksum into it.</summary>
    public static Version Current { get; } = new();
}
