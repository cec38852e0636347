namespace Torvane;

public partial struct CharacterStats :
    IAdditionOperators<CharacterStats, CharacterStats, CharacterStats>,
    IMultiplyOperators<CharacterStats, float, CharacterStats>;
