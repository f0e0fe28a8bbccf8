/*
 * Runs the common steps of TakeAccessReward for accessBigOntime events, unchanged.
 */
namespace Brimoth.GameServer;

public sealed class TakeBigOntimeReward()
    : TakeAccessReward<EventAccessBigOntimeRewardAck>(EventList.eventType.accessBigOntime);
