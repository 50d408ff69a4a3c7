using Engine;
using Protocol;
using Tables;

namespace Game;

// What the server's answers about boxes and the egg do to the account.
public partial class BoxStageDataMgr
{
    /// <summary>Books a timed box that was opened: for nothing when it was ready, else for diamonds.</summary>
    public OpenBoxInfo TakeTimeBox(TimeBoxRecord box, int op, Json reply)
    {
        var isPaid = op == TimeBoxOp.OpenNow;
        var told = reply.As<StageBoxOperateReply>();
        var opened = Gain(box.boxId, told.items!, isPaid ? $"OpenTimeBox_{box.boxInsId}" : $"OpenTimeBox_{box.boxId}");
        if (isPaid)
            Items.Spend(Item.Diamonds, told.payDiamond!.Value, $"OpenTimeBox_{box.boxId}");
        Analytics.DoStatistics_BoxStageBoxOpen(
            box.boxId.ToString(),
            isPaid ? "1" : "2",
            opened.propList.Select(item => (item.itemId.ToString(), item.number.ToString()))
        );
        OperateTimeBox(box.boxInsId, op, tb: null);
        return opened;
    }

    /// <summary>Books a timed box that was started, made better or hurried along.</summary>
    public void ChangeTimeBox(TimeBoxRecord box, int op, Json reply) =>
        OperateTimeBox(box.boxInsId, op, Read(reply.As<StageBoxOperateReply>().box!, box.positionId));

    /// <summary>Books the pet licence's box of the day.</summary>
    public OpenBoxInfo TakePrivilegeBox(Json reply)
    {
        var opened = Gain(PetLicence.DailyBox, reply.As<ItemsReply>().items, "OpenPetPrivilegeBox");
        GetPrivilegeAward();
        return opened;
    }

    /// <summary>Books the hatched egg and returns its pet.</summary>
    public PropItem TakeGoldEgg(Json reply)
    {
        var pet = Items.Gain([reply.As<OpenGoldEggReply>().addItems], "GoldEgg")[0];
        OpenGoldEgg();
        Analytics.DoStatistics_EggOpen(pet.itemId.ToString());
        return pet;
    }

    static OpenBoxInfo Gain(int boxId, List<IdNum> items, string reason)
    {
        var gains = Items.Gain(items, reason);
        return new()
        {
            boxId = boxId,
            num = gains.Count,
            propList = gains,
        };
    }
}
