namespace Brimoth.Harness;

/// <summary>The openings of a feature's screens, each tab and each main state, to be drawn and checked. Found by reflection.</summary>
public interface IScreenSamples
{
    IEnumerable<Sample> All { get; }
}
