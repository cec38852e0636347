namespace Torvane;

public partial class NewCharacterSetting : Definition
{
}
