namespace Torvane;

public enum MonsterCharacteristic
{
    Normal = 0,
    Aggressive = 1,
    Assist = 2,
    NoHarm = 3,
}
