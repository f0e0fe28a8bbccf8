namespace Brimoth;

/// <summary>The state of a reward that the player claims.</summary>
public enum RewardState
{
    Waiting,
    Ready,
    Taken,
}
