namespace Brevant;

/// <summary>What the studio has switched on.</summary>
public partial class GameFeatures
{
    public bool IAP_Apple = true;
    public bool IAP_Google = true;
    public bool other_payment_iOS;
    public bool other_payment_android = true;
}
