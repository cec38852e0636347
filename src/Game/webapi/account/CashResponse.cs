/*
 * Carries two whole cash amounts, both 0 until they are filled.
 */
namespace Brevant;

public partial class CashResponse
{
    public int cash;
    public int cashReceived;
}
