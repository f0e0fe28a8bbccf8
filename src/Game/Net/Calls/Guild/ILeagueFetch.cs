namespace Brimoth;

/// <summary>A call that brings what the league's field shows.</summary>
public interface ILeagueFetch
{
    /// <summary>The player is entering the league. A refresh must not open a field that has been closed meanwhile.</summary>
    bool OpensField { get; set; }
}
