/*
 * Defines the call that updates the offline reward time; neither side adds fields.
 */
namespace Brimoth;

public sealed class WWWUpdateOfflineRewardTime : WWWData<UpdateOfflineRewardTimeReq, UpdateOfflineRewardTimeAck>;

public sealed class UpdateOfflineRewardTimeReq : ReqParam;

public sealed class UpdateOfflineRewardTimeAck : AckParam;
