using Engine;

namespace Game;

// What every event carries. The models call this after each change of one of these values.
public partial class TAStatisticsControl
{
    public void SetSuperProperties() => service?.SetSuperProperties(new
    {
        client_version = Device.Instance.Version,
        platform = "None",
        hot_water_version = AppData.Instance.assetVersionId,
        open_id = AppData.Instance.roleID,
        gift_num = AppData.Instance.buyNormalGiftTimes,
        fight_num = AppData.Instance.normalChapterFightTimes,
        fail_num = AppData.Instance.normalChapterDefeateTimes,
        channel_id = CommonParam.Instance.m_ChannelType.ToString(),
    });
}
