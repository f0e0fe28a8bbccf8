namespace Brimoth;

/// <summary>Which database answered. Nothing reads it.</summary>
public sealed class ServerInfo
{
    public short GameDB_ShardNumber;
}
