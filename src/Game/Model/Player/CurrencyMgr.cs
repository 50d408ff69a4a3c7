/*
 * Keeps the account's balances in one dictionary, which is filled from the local save at first and
 * overwritten by LoadingData at sign-in. Later changes go through AddCurrency, which stores the
 * new balance, reports it, raises the signal and saves. Buy wraps SpendCurrency, which checks the
 * balance and then calls AddCurrency with a negative amount.
 */
using Engine;
using Tables;

namespace Game;

/// <summary>The account's seven balances.</summary>
public sealed class CurrencyMgr : Model<CurrencyMgr>
{
    /// <summary>
    /// PetBoxKey has no entry until LoadingData or AddCurrency makes one, as the constructor and
    /// SaveData both leave it out. GetCurrencyByType gives 0 for it until then.
    /// </summary>
    public readonly Dictionary<Enums.CurrencyType, int> currencyDic;

    /// <summary>Raised when any balance has changed.</summary>
    public readonly Signal OnRefreshCurrencyAction = new();

    /// <summary>Begins with the balances that were last saved, until the sign-in brings the true ones.</summary>
    public CurrencyMgr() =>
        currencyDic = new()
        {
            [Enums.CurrencyType.Gold] = Save.goldNum,
            [Enums.CurrencyType.Diamond] = Save.diamondNum,
            [Enums.CurrencyType.WhiteKey] = Save.whiteKey,
            [Enums.CurrencyType.YellowKey] = Save.yellowKey,
            [Enums.CurrencyType.Talent] = Save.talentNum,
            [Enums.CurrencyType.SBoxKey] = Save.sBoxKey,
        };

    /// <summary>Takes all balances from the sign-in.</summary>
    public void LoadingData(
        int diamond,
        int gold,
        int whiteKey,
        int yellowKey,
        int talentNum,
        int sBoxKey,
        int petBoxKey
    )
    {
        currencyDic[Enums.CurrencyType.Diamond] = diamond;
        currencyDic[Enums.CurrencyType.Gold] = gold;
        currencyDic[Enums.CurrencyType.WhiteKey] = whiteKey;
        currencyDic[Enums.CurrencyType.YellowKey] = yellowKey;
        currencyDic[Enums.CurrencyType.Talent] = talentNum;
        currencyDic[Enums.CurrencyType.SBoxKey] = sBoxKey;
        currencyDic[Enums.CurrencyType.PetBoxKey] = petBoxKey;
        // Raised once, after the last balance is in, so listeners don't see a mix of old and new.
        // Nothing is copied to Save here; the next SaveData does that.
        OnRefreshCurrencyAction.Raise();
    }

    /// <summary>The balance of that kind.</summary>
    public int GetCurrencyByType(Enums.CurrencyType type) => currencyDic.GetValueOrDefault(type);

    /// <summary>Changes a balance, up or down. The reason tag goes to the analytics.</summary>
    public void AddCurrency(Enums.CurrencyType type, int num, string scene_id)
    {
        // Without an entry the balance starts at 0 and a loss is cut to 0: -3 is booked and
        // reported as 0, while +3 stays 3.
        if (!currencyDic.TryGetValue(type, out var balance))
            num = Math.Max(num, 0);
        balance = Add(balance, num);
        currencyDic[type] = balance;
        Analytics.SetSuperProperties();
        switch (type)
        {
            case Enums.CurrencyType.Gold:
                Report("gold", balance);
                // Only gains count towards the running total, so spending 50 gold lowers the
                // balance but not totalGoldNum.
                if (num > 0)
                {
                    Save.totalGoldNum = Add(Save.totalGoldNum, num);
                    Report("max_gold", Save.totalGoldNum);
                }
                Analytics.DoStatistics_CurrencyChange(type, num, balance, scene_id);
                break;
            case Enums.CurrencyType.Diamond:
                Report("diamond", balance);
                if (num > 0)
                {
                    Save.totalDiamondNum = Add(Save.totalDiamondNum, num);
                    Report("max_diamond", Save.totalDiamondNum);
                }
                Analytics.DoStatistics_CurrencyChange(type, num, balance, scene_id);
                break;
            // Talent changes send no change event of their own, but still raise the signal and are
            // saved below.
            case Enums.CurrencyType.Talent:
                break;
            default:
                Analytics.DoStatistics_BoxKeyChange(type.ToString(), num, balance, scene_id);
                break;
        }
        // Listeners already read the new balance from the dictionary, but the balances in Save are
        // still the old ones until the next line.
        OnRefreshCurrencyAction.Raise();
        SaveData();
    }

    /// <summary>Takes that much if the balance covers it, and says whether it did.</summary>
    public bool SpendCurrency(Enums.CurrencyType type, int num, string scene_id)
    {
        // A balance equal to the price is enough: 5 of 5 succeeds and leaves 0. A kind without an
        // entry fails, even at a price of 0.
        if (!currencyDic.TryGetValue(type, out var balance) || balance < num)
            return false;
        AddCurrency(type, -num, scene_id);
        return true;
    }

    /// <summary>Spends like <see cref="SpendCurrency"/> and calls back at once with the result.</summary>
    public void Buy(Enums.CurrencyType type, int num, Action<bool> cb, string scene_id) =>
        cb(SpendCurrency(type, num, scene_id));

    /// <summary>
    /// Copies the balances into Save before writing it, since Save doesn't follow the dictionary by
    /// itself.
    /// </summary>
    public void SaveData()
    {
        Save.goldNum = GetCurrencyByType(Enums.CurrencyType.Gold);
        Save.diamondNum = GetCurrencyByType(Enums.CurrencyType.Diamond);
        Save.whiteKey = GetCurrencyByType(Enums.CurrencyType.WhiteKey);
        Save.yellowKey = GetCurrencyByType(Enums.CurrencyType.YellowKey);
        Save.talentNum = GetCurrencyByType(Enums.CurrencyType.Talent);
        Save.sBoxKey = GetCurrencyByType(Enums.CurrencyType.SBoxKey);
        Save.SaveData();
    }
}
