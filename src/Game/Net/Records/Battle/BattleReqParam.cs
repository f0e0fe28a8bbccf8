/*
 * Base of requests that send a battle point value along.
 */
namespace Brimoth;

public abstract class BattleReqParam : ReqParam
{
    public double _battlePoint_DECIMAL;
}
