namespace Torvane;

public partial class CashPackage : BaseGameData
{
}
