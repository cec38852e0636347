namespace Torvane;

public partial class UICharacterEntity : Component
{
}
