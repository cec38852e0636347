using Engine.Pictures;

namespace Toolkit;

/// <summary>A balance between two limits. It's a whole number of the smallest unit, 10^-<see cref="decimalPosition"/>.</summary>
public abstract class BaseCurrency : IDictionaryConvertable<string>
{
    /// <summary>Called after every change. There is one receiver: who sets it takes the place of the one before.</summary>
    public CALLBACK<BaseCurrency>? OnValueChanged;

    public string id { get; private set; } = "";

    public long amount { get; private set; }

    public int decimalPosition { get; private set; } = 8;

    /// <summary>How many decimals are shown.</summary>
    public int decimalDisplay { get; private set; } = 4;

    /// <summary>How many smallest units make a whole one.</summary>
    public long decimalPositionValue { get; private set; }

    public virtual string Key => id;

    public abstract string displayName { get; }

    public abstract Sprite? displaySprite { get; }

    internal long minAmount { get; private set; }

    internal long maxAmount { get; private set; }

    /// <summary>Takes the amount as it is; the limits count from the next change on.</summary>
    public virtual void Init(string id, long amount, long minAmount, long maxAmount)
    {
        (this.id, this.amount, this.minAmount, this.maxAmount) = (id, amount, minAmount, maxAmount);
        decimalPositionValue = 1;
        for (var i = 0; i < decimalPosition; i++)
            decimalPositionValue *= 10;
    }

    public void Increase(long amount) => Change((Int128)this.amount + amount);

    public void Descrease(long amount) => Change((Int128)this.amount - amount);

    public void Set(long value) => Change(value);

    public bool IsEnough(long requestValue) => amount >= requestValue;

    protected void OnValueChangedUpdate() => OnValueChanged?.Invoke(this);

    // Wider than the balance, so that no sum wraps round.
    private void Change(Int128 value)
    {
        amount = value < minAmount ? minAmount : value > maxAmount ? maxAmount : (long)value;
        OnValueChangedUpdate();
    }
}
