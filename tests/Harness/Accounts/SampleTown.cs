namespace Brimoth.Harness;

/// <summary>Builds the town of an account that has cleared its stage.</summary>
public static class SampleTown
{
    public const int Bakery = 1;
    public const int TollBridge = 2;
    public const int Smithy = 11;
    public const int BathHouse = 12;
    public const int Workshop = 21;
    public const int LanternMaker = 22;

    /// <summary>With all that is open at that level, last collected so many minutes ago.</summary>
    public static void SetTown(this Call call, int level, int facilityLevel = 1, int minutesAgo = 0)
    {
        var town = GetTownFacility.Of(call);
        town._townInfo = new() { _level = level };
        town._facilitys = [.. Enumerable.Range(1, level).SelectMany(opened => GetTownFacility.Open(call, opened))];
        foreach (var facility in town._facilitys)
        {
            facility._level = facility._type == (int)DesignFacility.Data.Type.Production ? 1 : facilityLevel;
            facility._profitTime = call.Now.AddMinutes(-minutesAgo);
        }
    }
}
