using System.Reflection;
using System.Runtime.CompilerServices;
using Game;

namespace Tests;

/// <summary>
/// Lets a test put a model into a state that would take hours of play. The game itself cannot write these.
/// </summary>
public static class Backstage
{
    /// <summary>Sets a property that the game can read but only its model can write.</summary>
    public static void Put(this object model, string property, object value) =>
        model.GetType().GetProperty(property)!.SetValue(model, value);

    extension(PlayerDataMgr account)
    {
        public int curChapterId
        {
            set => Write(account, value);
        }
        public int selectChapterId
        {
            set => Write(account, value);
        }
        public int curRoleLevel
        {
            set => Write(account, value);
        }
        public int curRoleExp
        {
            set => Write(account, value);
        }
        public int curChallengeFightTimes
        {
            set => Write(account, value);
        }
        public List<int> buffEntryList
        {
            set => Write(account, value);
        }
    }

    extension(BoxStageDataMgr boxes)
    {
        public int curStageId
        {
            set => Write(boxes, value);
        }
    }

    extension(PetDataMgr pets)
    {
        public int curFightId
        {
            set => Write(pets, value);
        }
    }

    extension(PowMgr stamina)
    {
        public int surplusExchangeNum_Ad
        {
            set => Write(stamina, value);
        }
        public int surplusExchangeNum_Diamond
        {
            set => Write(stamina, value);
        }
    }

    extension(ShopDataMgr shop)
    {
        public int firstRechargeState
        {
            set => Write(shop, value);
        }
    }

    extension(TaskDataMgr tasks)
    {
        public int curDailyTaskActivityNum
        {
            set => Write(tasks, value);
        }
    }

    public static void Become(this List<int> list, List<int> entries)
    {
        list.Clear();
        list.AddRange(entries);
    }

    static void Write(object model, object value, [CallerMemberName] string field = "") =>
        model.GetType().GetField(field, BindingFlags.Instance | BindingFlags.NonPublic)!.SetValue(model, value);
}
