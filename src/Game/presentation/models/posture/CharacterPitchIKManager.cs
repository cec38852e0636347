namespace Torvane;

public partial class CharacterPitchIKManager : Component;
