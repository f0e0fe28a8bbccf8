namespace Brimoth.GameServer;

/// <summary>What the rules of the town's buildings share.</summary>
public static class Facilities
{
    public static (TownFacility Record, DesignFacility.Data Row) Owned(Call call, int id) =>
        GetTownFacility.Of(call)._facilitys?.Find(other => other._designId == id) is { } record
        && Call.Table<DesignFacility>().GetData(id) is { } row ? (record, row) : throw new Refusal(Texts.Closed);
}
