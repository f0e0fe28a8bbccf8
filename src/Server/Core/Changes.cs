namespace Brimoth.GameServer;

/// <summary>What one call has to store.</summary>
public sealed class Changes
{
    public required int Account { get; init; }

    public List<(string Family, byte[] Value)> Records { get; } = [];

    /// <summary>A null value deletes the mail.</summary>
    public List<(long Idx, byte[]? Value)> Mails { get; } = [];

    public List<(int Id, byte[] Value)> Guilds { get; } = [];

    public (int Place, long Number, byte[] Body)? Answer { get; set; }

    /// <summary>A new session, which ends the one before.</summary>
    public byte[]? SessionKey { get; set; }

    public string? Name { get; set; }

    public bool IsDeleted { get; set; }

    public bool IsEmpty => Records.Count == 0 && Mails.Count == 0 && Guilds.Count == 0 && SessionKey is null && Name is null && !IsDeleted;
}
