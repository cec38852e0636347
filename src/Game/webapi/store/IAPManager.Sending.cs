/*
 * Takes a paid purchase from the store to the studio's service and confirms it only after the
 * service accepts it. ProcessPurchase brings new purchases and CheckUnfulfilledPurchases those
 * left open; both end in SendPaymentTransaction, which digs the token out of the receipt and
 * starts SendReceipt. Success confirms the product and reports to GameInstance, while failure
 * waits and starts SendReceipt again, with no limit on attempts. Until Confirm is called the
 * purchase stays open at the store, so one cut short by a closed game can be picked up again.
 */
using Newtonsoft.Json;
using Newtonsoft.Json.Linq;
using Torvane;

namespace Brevant;

public partial class IAPManager
{
    private const int SecondsBetweenAttempts = 10;

    public void CheckUnfulfilledPurchases()
    {
        AddLog("CheckUnfulfilledPurchases");
        // Before the store has answered there is no controller, and the loop runs over an empty
        // list.
        foreach (var product in storeController?.Products ?? [])
        {
            // A receipt is there only while a purchase is unconfirmed, so products without one
            // have nothing to send.
            if (product.Receipt is null)
                continue;
            Log.Info($"Unfulfilled purchase found: {product.Id}");
            AddLog($"Unfulfilled purchase found: {product.Id}");
            FulfillProduct(product);
        }
    }

    public void FulfillProduct(StoreProduct product)
    {
        AddLog("FulfillProduct");
        if (product.IsConsumable)
            SendPaymentTransaction(product);
    }

    public void SendPaymentTransaction(StoreProduct product)
    {
        AddLog("SendPaymentTransaction");
        // A receipt that isn't valid JSON throws in FindToken. Caught here, it doesn't keep
        // CheckUnfulfilledPurchases from going on to the next product.
        try
        {
            // Without a token nothing is sent or confirmed; FindToken has reported it already.
            // SendReceipt isn't awaited, so its own errors don't reach this catch.
            if (FindToken(product) is { } token)
                SendReceipt(new PaymentTransaction { transactionID = product.TransactionId, productID = product.Id, purchaseToken = token }, product).Forget();
        }
        catch (Exception error)
        {
            Log.Error(error, $"the receipt of {product.Id} can't be read");
            AddLog($"Exception:{error.Message}");
        }
    }

    public async Task SendReceipt(PaymentTransaction transaction, StoreProduct product)
    {
        AddLog("SendReceipt");
        // The one that holds the purchase; a refresh may put another in its place meanwhile.
        var store = storeController;
        await ServerApi.RequestPurchaseProduct(
            transaction,
            () =>
            {
                AddLog("SendReceipt Success");
                // Must stay in the success callback: confirming ends the purchase at the store,
                // and one the service hadn't taken would not be delivered again.
                store?.Confirm(product);
                GameInstance.PurchaseResult(true);
            },
            message =>
            {
                AddLog("SendReceipt Error");
                RequestPurchaseProductFailed(message, transaction, product).Forget();
            });
    }

    public async Task RequestPurchaseProductFailed(string message, PaymentTransaction transaction, StoreProduct product)
    {
        Log.Error($"RequestPurchaseProduct failed: {message}");
        // Waits 10 * 1000 = 10000 milliseconds. PurchaseResult isn't called on a failed attempt;
        // the result comes with the one that succeeds.
        await Wait.Milliseconds(SecondsBetweenAttempts * 1000);
        SendReceipt(transaction, product).Forget();
    }

    public async Task LogPaymentAction(string action)
    {
        AddLog("LogPaymentAction");
        await ServerApi.RecordPurchaseLog(action, () => AddLog("LogPaymentAction Success"), _ => AddLog("LogPaymentAction Error"));
    }

    /// <summary>
    /// Returns false on each path, which tells the store to keep the purchase; it is ended by
    /// Confirm in SendReceipt instead.
    /// </summary>
    bool IPurchaseListener.ProcessPurchase(StoreProduct? product)
    {
        AddLog("ProcessPurchase");
        if (product is null)
        {
            Report("ProcessPurchase failed: purchasedProduct is null.");
            return false;
        }
        Log.Info($"Purchase completed: {product.Id}");
        AddLog($"Purchase completed: {product.Id}");
        if (string.IsNullOrWhiteSpace(product.Receipt))
            Report("ProcessPurchase failed: receipt is empty.");
        else
            SendPaymentTransaction(product);
        return false;
    }

    // A text within a text within a text, as stores hand them out.
    private string? FindToken(StoreProduct product)
    {
        // From {"Payload":"{\"json\":\"{\\\"purchaseToken\\\":\\\"abc\\\"}\"}"} the three steps
        // take out Payload, then json, then abc.
        var payload = TextOf(JsonConvert.DeserializeObject<PayloadData>(product.Receipt!)?.Payload);
        if (JsonConvert.DeserializeObject<PaymentJson>(payload) is not { } payment)
        {
            Report($"can't deserialize product receipt {payload}");
            return null;
        }
        var json = TextOf(payment.json);
        // Parse throws on text that isn't a JSON object, which ends in the catch of
        // SendPaymentTransaction; an object without the token is reported below and gives null.
        if (JObject.Parse(json)["purchaseToken"] is { } token)
            return TextOf(token);
        Report($"can't deserialize purchaseToken {json}");
        return null;
    }

    private static string TextOf(JToken? value) => value?.ToString() ?? "";

    public sealed class PayloadData
    {
        /// <summary>
        /// As a JToken this may be a text or a nested object; TextOf turns either into text that
        /// can be parsed again.
        /// </summary>
        public JToken? Payload;
    }

    public sealed class PaymentJson
    {
        public JToken? json;
    }
}
