/*
 * Names the steps of a battle in turns, from Init to End.
 */
namespace Toolkit;

public enum TurnBaseBattleState
{
    Init = 0,
    DisplayUnitSide = 1,
    DisplayBattleCommand = 2,
    SelectTarget = 3,
    SendBattleCommand = 4,
    Wait = 5,
    GetResponse = 6,
    Execute = 7,
    Result = 8,
    End = 9,
}
