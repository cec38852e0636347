namespace Toolkit;

/// <summary>What a service for advertisements must be able to do.</summary>
public abstract class BaseAdsController
{
    public void Init() => OnInit();

    public abstract void Show();

    public abstract void ShowInterstitialAd();

    public abstract bool IsReady();

    protected abstract void OnInit();
}
