namespace Torvane;

public partial class UICharacterItemTitleSetter : Component;
