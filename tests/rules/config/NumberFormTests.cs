using System.Text.Json;

namespace Quillmark.Tests.Rules;

public class NumberFormTests
{
    /// <summary>Keys read as floats; all others are ints. The written form is the type: a float written 5 would read as 0.</summary>
    static readonly HashSet<string> Floats = [.. """
        add_probability arena_pts_value_dec_correct base bot_card_life_coef bot_damage_coef bot_max_damage buff_attack buff_attack_01 buff_mana
        card_info_bubble_show_time_s centre_damage clan_join_index_by_user_count clan_rating_calculate client_game_model_reset_before_end_timer
        damage debuff_attack_01 dec_mana_coef_per_sec forced_percent from game_room_time game_room_turn_time goal_winrate goal_winrate_by_arena
        goal_winrate_range heal_percent invisible_mode_damage_01 join_index_by_active_users_coef join_index_by_random_value_coef
        join_index_by_users_count_coef mana_decrease_coef mana_increase_coef mo_ratio neighbour_damage opponent_find_limitation_time
        overtime_time_sec overtime_waiting_sec penalty penalty_probability percent_additional_damage_01 percent_contra_attack_01
        percent_power_card_after_resurrection_01 percent_rage_on_next_turn_01 prob_one probability probability_to_drop_nofound_card
        regenerate_health serch_room_timeout_limit_s session_time stupid_act to trap_damage turn_time update_percent_by_level_01 waiting_coef
        waitint_connect_opponent_to_room_s
        """.Split((char[]?)null, StringSplitOptions.RemoveEmptyEntries)];

    /// <summary>Numbers with their keys; tables by arena, level or rarity take the key of the table.</summary>
    static IEnumerable<(string Key, string Number)> Numbers(JsonElement value, string key) => value.ValueKind switch
    {
        JsonValueKind.Object => value.EnumerateObject().SelectMany(p => Numbers(p.Value, char.IsAsciiLetterLower(p.Name[0]) ? p.Name : key)),
        JsonValueKind.Array => value.EnumerateArray().SelectMany(v => Numbers(v, key)),
        JsonValueKind.Number => [(key, value.GetRawText())],
        _ => [],
    };

    [Fact]
    public void EveryNumberIsWrittenAsItIsRead()
    {
        foreach (var file in Directory.GetFiles(Path.Combine(TextTests.ContentFolder(), "config")))
            Expect.All(Numbers(JsonDocument.Parse(File.ReadAllBytes(file)).RootElement, ""), number =>
                Expect.True(number.Number.Contains('.') == Floats.Contains(number.Key), $"{Path.GetFileName(file)}: {number}"));
    }
}
