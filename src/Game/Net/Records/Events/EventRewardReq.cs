/*
 * Carries the event number that requests derived from it share.
 */
namespace Brimoth;

public abstract class EventRewardReq : ReqParam
{
    public int _eventIdx;
}
