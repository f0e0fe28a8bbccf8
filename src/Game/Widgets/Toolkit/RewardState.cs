namespace Brimoth;

/// <summary>How far the player is with a reward that he claims.</summary>
public enum RewardState
{
    Waiting,
    Ready,
    Taken,
}
