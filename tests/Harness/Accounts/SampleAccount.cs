namespace Brimoth.Harness;

public enum SampleAccount
{
    /// <summary>As the server makes it, with the intro seen.</summary>
    New,

    /// <summary>Everything open, long names, large numbers: the sum of all <see cref="IAdvancedAccountPart"/>s.</summary>
    Advanced,
}
