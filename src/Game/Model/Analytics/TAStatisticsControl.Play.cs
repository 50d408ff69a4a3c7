using Tables;

namespace Game;

// Shop, runs, characters and tasks.
public partial class TAStatisticsControl
{
    /// <summary>Reports a purchase on the shop page.</summary>
    public void DoStatistics_StoreBuy(
        string store_type,
        string goods_id,
        int goods_num,
        string cost_id,
        float cost_num
    ) =>
        Track(
            "store_buy",
            new
            {
                store_type,
                goods_id,
                goods_num,
                cost_id,
                cost_num,
            }
        );

    /// <summary>Reports an opened chest, with the gear and pets that came out.</summary>
    public void DoStatistics_BoxBuy(
        string box_type,
        string box_id,
        int box_num,
        string box_open_type,
        IEnumerable<(string type, string id)> equipment_gain
    ) =>
        Track(
            "buy_box",
            new
            {
                box_type,
                box_id,
                box_num,
                box_open_type,
                equipment_gain = equipment_gain.Select(one => new { one.type, one.id }),
            }
        );

    /// <summary>Reports a draw of the daily raffle.</summary>
    public void DoStatistics_Raffle(string raffle_type, string raffle_cost, string raffle_get, string raffle_num) =>
        Track(
            "raffle_buy",
            new
            {
                raffle_type,
                raffle_cost,
                raffle_get,
                raffle_num,
            }
        );

    /// <summary>Reports a draw of the ticket raffle.</summary>
    public void DoStatistics_NewRaffleClick(
        string newraffle_round,
        string newraffle_type,
        string newraffle_round_num,
        string newraffle_num
    ) =>
        Track(
            "newraffle_buy",
            new
            {
                newraffle_round,
                newraffle_type,
                newraffle_round_num,
                newraffle_num,
            }
        );

    /// <summary>Reports a claimed task of the ticket raffle.</summary>
    public void DoStatistics_NewRaffleTaskReward(string newraffle_task_id, string newraffle_round) =>
        Track("newraffle_task", new { newraffle_task_id, newraffle_round });

    /// <summary>Reports a spin of the lucky wheel, despite the name: its kind and the multiple won.</summary>
    public void DoStatistics_GetActivityBoxReward(string turntable_type, string turntable_num) =>
        Track("turntable_buy", new { turntable_type, turntable_num });

    /// <summary>Reports that the ranking's box was taken.</summary>
    public void DoStatistics_PayRankingBoxReward() => Track("payranking_box");

    /// <summary>Reports an opened surprise box: today's ("1") or a missed day's ("2").</summary>
    public void DoStatistics_OpenBoxActivity(string activity_open_type, string activity_num_new) =>
        Track("boxactivity_daily_open", new { activity_open_type, activity_num_new });

    /// <summary>Reports a bought bargain box.</summary>
    public void DoStatistics_OpenPayBoxActivity(string activity_box_id) =>
        Track("boxactivity_pay_open", new { activity_box_id });

    /// <summary>Reports a claimed reward for days of the surprise box.</summary>
    public void DoStatistics_GetActivityBoxReward(string activity_reward_id) =>
        Track("boxactivity_reward", new { activity_reward_id });

    /// <summary>Reports how the player stands during the first run of an early stage.</summary>
    public void DoStatistics_FirstFight(
        string frist_level_stage,
        string frist_level_time,
        string frist_level_lv,
        string frist_level_hp
    ) =>
        Track(
            "frist_level",
            new
            {
                frist_level_stage,
                frist_level_time,
                frist_level_lv,
                frist_level_hp,
            }
        );

    /// <summary>Reports the start of a run, with what the hero brings.</summary>
    public void DoStatistics_MainChapterStart(
        int chapter_id,
        string hero_use_id,
        string fight_id,
        int talent_num,
        string equipment_qua,
        string equipment_lv,
        string fight_type,
        string try_eqpt_id,
        string pet_deploy_id
    ) =>
        Track(
            "level_start",
            new
            {
                chapter_id,
                hero_use_id,
                fight_type,
                fight_id,
                talent_num,
                equipment_qua,
                equipment_lv,
                try_eqpt_id,
                pet_deploy_id,
            }
        );

    public void DoStatistics_SkillSelect(
        int chapter_id,
        string fight_id,
        string level_num,
        string skill_id,
        string fight_type
    ) =>
        Track(
            "skill_select",
            new
            {
                chapter_id,
                fight_type,
                fight_id,
                level_num,
                skill_id,
            }
        );

    /// <summary>Reports all picks of a run at its end: level, second and upgrade of each.</summary>
    public void DoStatistics_SkillSelect_Result(
        int chapter_id,
        string fight_id,
        string total_lv,
        IEnumerable<ObjectArray.Prop<int, int, string>> skillList,
        string fight_type
    ) =>
        Track(
            "level_lvup",
            new
            {
                chapter_id,
                fight_type,
                fight_id,
                total_lv,
                skillchoice_list = skillList.Select(one => new
                {
                    lv = one.paramT1,
                    time = one.paramT2,
                    id = one.paramT3,
                }),
            }
        );

    /// <summary>Reports the end of a run. Its length, "times", is in seconds.</summary>
    public void DoStatistics_MainChapterEnd(
        int chapter_id,
        string hero_use_id,
        string fight_id,
        string result,
        int times,
        string is_resurrection,
        string level_num,
        int talent_num,
        int kill_num,
        string fight_type,
        string try_eqpt_id,
        string pet_deploy_id
    ) =>
        Track(
            "level_end",
            new
            {
                chapter_id,
                hero_use_id,
                fight_type,
                fight_id,
                result,
                times,
                is_resurrection,
                level_num,
                talent_num,
                kill_num,
                try_eqpt_id,
                pet_deploy_id,
            }
        );

    /// <summary>Reports whether a run's result reached the server, and after how many presses.</summary>
    public void DoStatistics_ResultReport(
        string fight_id,
        string report_result,
        string report_num,
        string fight_type
    ) =>
        Track(
            "level_report",
            new
            {
                fight_id,
                report_result,
                report_num,
                fight_type,
            }
        );

    /// <summary>Reports a claimed stage box.</summary>
    public void DoStatistics_ChapterAwardGet(string stagereward_id) => Track("stagereward", new { stagereward_id });

    /// <summary>Reports the claimed reward of a challenge's difficulty.</summary>
    public void DoStatistics_GetChallengeAward(string challenge_id) => Track("challenge_reward", new { challenge_id });

    /// <summary>
    /// Reports claimed idle loot: waited for ("1"), for stamina ("2") or for a video ("3"), and its seconds.
    /// </summary>
    public void DoStatistics_OffLine(string offline_type, int offline_time) =>
        Track("offline_gain", new { offline_type, offline_time });

    /// <summary>Reports a claimed star of a box stage.</summary>
    public void DoStatistics_BoxStageStarReward(string boxstage_reward_id) =>
        Track("boxstage_reward", new { boxstage_reward_id });

    /// <summary>Reports the timed boxes that a run has won.</summary>
    public void DoStatistics_BoxStageGetBox(IEnumerable<(string type, string id)> boxList) =>
        Track("boxstage_boxget", new { boxstage_get = boxList.Select(one => new { one.type, one.id }) });

    /// <summary>Reports an opened timed box and what it held.</summary>
    public void DoStatistics_BoxStageBoxOpen(
        string boxstage_box_id,
        string boxstage_box_opentype,
        IEnumerable<(string id, string num)> boxList
    ) =>
        Track(
            "boxstage_boxopen",
            new
            {
                boxstage_box_id,
                boxstage_box_opentype,
                boxitems_open = boxList.Select(one => new { one.id, one.num }),
            }
        );

    /// <summary>Reports a sweep of a box stage.</summary>
    public void DoStatistics_BoxStageSweep(string sweep_type, string sweep_stageid) =>
        Track("boxstage_sweep", new { sweep_type, sweep_stageid });

    /// <summary>Reports that the golden egg's energy has passed a mark.</summary>
    public void DoStatistics_EggEnergy(string energy_stage) => Track("egg_energy", new { energy_stage });

    /// <summary>Reports the pet that hatched from the golden egg.</summary>
    public void DoStatistics_EggOpen(string get_pet) => Track("egg_open", new { get_pet });

    /// <summary>Reports the piece that the chest score has bought.</summary>
    public void DoStatistics_GoldEquipmentExchange(string exchange_itemid) =>
        Track("eqpt_exchange", new { exchange_itemid });

    /// <summary>Reports the piece that was taken on trial.</summary>
    public void DoStatistics_GoldEquipmentTry(string try_eqptid) => Track("eqpt_try", new { try_eqptid });

    /// <summary>Reports a learned talent.</summary>
    public void DoStatistics_TalentLevelUp(string talent_id) => Track("talent_up", new { talent_id });

    /// <summary>Reports how many levels a piece gained, and its new level.</summary>
    public void DoStatistics_EquipmentLevelUp(int change_lv, string new_lv) =>
        Track("equipment_lvup", new { change_lv, new_lv });

    /// <summary>Reports that a piece went back to level 1, and from which level.</summary>
    public void DoStatistics_EquipmentDecompose(string equipment_id, string lv_now) =>
        Track("equipment_lvrevert", new { equipment_id, lv_now });

    /// <summary>Reports the pieces that came out of a merge.</summary>
    public void DoStatistics_EquipmentCompose(IEnumerable<(string qua, string id)> equipment_list) =>
        Track("equipment_compose", new { equipment_list = equipment_list.Select(one => new { one.qua, one.id }) });

    /// <summary>Reports a pet's new level.</summary>
    public void DoStatistics_PetLevelUp(string pet_id, string pet_new_lv) =>
        Track("pet_lvup", new { pet_id, pet_new_lv });

    /// <summary>Reports that a pet went back to level 1.</summary>
    public void DoStatistics_PetResetting(string pet_id) => Track("pet_lvrevert", new { pet_id });

    /// <summary>Reports the pets that came out of a merge.</summary>
    public void DoStatistics_PetCompose(IEnumerable<(string qua, string id)> list) =>
        Track("pet_compose", new { pet_list = list.Select(one => new { one.qua, one.id }) });

    /// <summary>Reports a refining, and whether the player kept the "New" skills or the "Old".</summary>
    public void DoStatistics_PetReflining(
        string pet_id,
        string skill_num,
        string locked_num,
        string resetting_result
    ) =>
        Track(
            "pet_resetting",
            new
            {
                pet_id,
                skill_num,
                locked_num,
                resetting_result,
            }
        );

    /// <summary>Reports a watering of the tree.</summary>
    public void DoStatistics_TreeReward(string tree_exp_way, string today_times, string tree_is_lvup) =>
        Track(
            "tree_exp",
            new
            {
                tree_exp_way,
                today_times,
                tree_is_lvup,
            }
        );

    /// <summary>Reports an unlocked hero.</summary>
    public void DoStatistics_HeroUnlock(string hero_id) => Track("hero_unlock", new { hero_id });

    /// <summary>Reports a hero's new level.</summary>
    public void DoStatistics_HeroLevelUp(string hero_id, int change_lv, string new_lv) =>
        Track(
            "hero_lvup",
            new
            {
                hero_id,
                change_lv,
                new_lv,
            }
        );

    /// <summary>Reports a hero's new grade.</summary>
    public void DoStatistics_HeroGradeUp(string hero_id, string new_grade) =>
        Track("hero_promote", new { hero_id, new_grade });

    /// <summary>Reports an unlocked skin.</summary>
    public void DoStatistics_HeroSkinUnlock(string skin_id) => Track("skin_unlock", new { skin_id });

    /// <summary>Reports a claimed task of the first seven days, with the week's score.</summary>
    public void DoStatistics_SevenDayAward_Normal(
        string now_day,
        string task_day,
        string task_id,
        int sevenday_active
    ) =>
        Track(
            "sevenday_work",
            new
            {
                now_day,
                task_day,
                task_id,
                sevenday_active,
            }
        );

    /// <summary>Reports a claimed reward for the week's score.</summary>
    public void DoStatistics_SevenDayAward_Score(string reward_id, int sevenday_active) =>
        Track("sevenday_reward", new { reward_id, sevenday_active });

    /// <summary>Reports a claimed target of the first seven days.</summary>
    public void DoStatistics_SevenDayTargetTask(string sevenday_target_id, string now_day) =>
        Track("sevenday_target", new { sevenday_target_id, now_day });

    /// <summary>Reports a claimed task of the event, with the balance of tokens.</summary>
    public void DoStatistics_GetActivityTaskAwardClick(string taskId, int totalScoreNum) =>
        Track("activity_work", new { activitytask_id = taskId, activity_integral = totalScoreNum });

    /// <summary>Reports an exchange of the event's tokens, with their balance.</summary>
    public void DoStatistics_GetActivityScoreAwardClick(string taskId, int totalScoreNum) =>
        Track("activity_reward", new { activityreward_id = taskId, activity_integral = totalScoreNum });

    /// <summary>Reports a claimed daily task, with the day's points.</summary>
    public void DoStatistics_GetDayTaskAwardClick(string taskId, int totalScoreNum) =>
        Track("daily_work", new { dailytask_id = taskId, daily_active = totalScoreNum });

    /// <summary>Reports a claimed box for the day's points.</summary>
    public void DoStatistics_GetDayTaskScoreAwardClick(string rewarId) =>
        Track("daily_reward", new { dailyreward_id = rewarId });

    /// <summary>Reports a claimed goal.</summary>
    public void DoStatistics_GetAchievementAwardClick(string taskId) =>
        Track("achievement_work", new { achievement_id = taskId });

    /// <summary>Reports a claimed day of the sign-in calendar.</summary>
    public void DoStatistics_GetSignInAward(string signin_id) => Track("signin", new { signin_id });
}
