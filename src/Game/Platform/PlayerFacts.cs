/*
 * Gives fixed answers that read no player state: false, zero, and no action for a changed name.
 */
namespace Brimoth;

/// <summary>What services ask about the player.</summary>
internal static class PlayerFacts
{
    public static bool IsNoAds => false;

    public static bool IsNoAutoAds => false;

    public static int PlayStageId => 0;

    public static int RetentionPushId => 0;

    public static long CountItem(int item) => 0;

    public static void NameChanged() { }
}
