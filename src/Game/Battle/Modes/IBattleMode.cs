namespace Brimoth;

/// <summary>The rules of a special world that keep a score. A battle has at most one.</summary>
public interface IBattleMode
{
    /// <summary>A hit that counts for the score.</summary>
    void AddDamage(double damage);

    double GetScore();
}
