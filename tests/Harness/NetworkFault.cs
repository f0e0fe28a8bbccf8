namespace Brimoth.Harness;

/// <summary>What <see cref="FakeNetwork"/> can do to a call, as a value: for tables of cases.</summary>
public enum NetworkFault
{
    Repeat,
    Delay,
    LoseRequest,
    LoseAnswer,
    Refuse,
}
