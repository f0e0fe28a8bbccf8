namespace Brimoth.Bench;

/// <summary>One line of ./bench: our time against a yardstick taken in the same run.</summary>
public interface IMeasure
{
    string Name { get; }

    /// <summary>It takes minutes, and runs only when it is named.</summary>
    bool IsLong => false;

    /// <summary>The highest ratio of ours to the yardstick that passes.</summary>
    double Allowed { get; }

    (double Ours, double Yardstick) Run();
}
