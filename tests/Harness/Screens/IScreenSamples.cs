namespace Brimoth.Harness;

/// <summary>
/// The openings of some screens, each tab and each main state, to be drawn and checked. The class lies beside the screens in a file
/// NAMESamples.cs, which the harness compiles and the game doesn't; it is found by reflection.
/// </summary>
public interface IScreenSamples
{
    IEnumerable<Sample> All { get; }
}
